#pragma once

#include <bit>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine {

static_assert(std::endian::native == std::endian::little, "packed files hold the low byte first");

// Writes numbers and texts one behind the other. ByteReader has the same functions, so that one function template
// can describe a record for both ways.
class ByteWriter {
public:
    template <class T>
    requires std::is_arithmetic_v<T>
    void Value(T value) {
        const auto* bytes = reinterpret_cast<const std::byte*>(&value);
        bytes_.insert(bytes_.end(), bytes, bytes + sizeof(T));
    }

    // A number that is mostly small: seven bits a byte.
    void Small(std::uint64_t value) {
        for (; value >= 128; value >>= 7) {
            bytes_.push_back(static_cast<std::byte>(value | 128));
        }
        bytes_.push_back(static_cast<std::byte>(value));
    }

    void Value(std::string_view text) { Block(std::as_bytes(std::span(text))); }
    void Block(std::span<const std::byte> block) {
        Small(block.size());
        bytes_.insert(bytes_.end(), block.begin(), block.end());
    }

    const std::vector<std::byte>& Bytes() const { return bytes_; }
    std::vector<std::byte> Take() { return std::move(bytes_); }

private:
    std::vector<std::byte> bytes_;
};

// Reads what a ByteWriter wrote. Reading beyond the end gives zeros and empty texts, and Failed() from then on.
class ByteReader {
public:
    explicit ByteReader(std::span<const std::byte> bytes) : rest_(bytes) {}

    template <class T>
    requires std::is_arithmetic_v<T>
    void Value(T& value) {
        const auto bytes = Cut(sizeof(T));
        value = T{};
        if (!failed_) {
            std::memcpy(&value, bytes.data(), sizeof(T));
        }
    }

    void Small(std::uint64_t& value) {
        value = 0;
        for (int shift = 0; shift < 64; shift += 7) {
            const auto byte = Cut(1);
            if (failed_) {
                break;
            }
            value |= static_cast<std::uint64_t>(byte[0] & std::byte{127}) << shift;
            if ((byte[0] & std::byte{128}) == std::byte{0}) {
                return;
            }
        }
        failed_ = true;
        value = 0;
    }

    void Value(std::string& text) {
        const auto block = Block();
        text.assign(reinterpret_cast<const char*>(block.data()), block.size());
    }
    std::span<const std::byte> Block() {
        std::uint64_t size = 0;
        Small(size);
        return Cut(size);
    }

    // How many records follow. Each takes at least one byte, so a count beyond the end is known to be broken.
    std::size_t Count() {
        std::uint64_t count = 0;
        Small(count);
        failed_ = failed_ || count > rest_.size();
        return failed_ ? 0 : count;
    }

    bool Failed() const { return failed_; }
    std::size_t Left() const { return rest_.size(); }

private:
    std::span<const std::byte> Cut(std::uint64_t size) {
        failed_ = failed_ || size > rest_.size();
        if (failed_) {
            return {};
        }
        const auto piece = rest_.first(size);
        rest_ = rest_.subspan(size);
        return piece;
    }

    std::span<const std::byte> rest_;
    bool failed_ = false;
};

} // namespace engine

#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace cafe {

// A view of one value in parsed JSON, valid during the call that hands it out. It keeps the parser, which is slow to
// compile, out of every header. Asking a value for another kind than its own throws.
class JsonValue {
public:
    // Far deeper and larger than any record or answer; without limits a damaged one could overflow the stack.
    static constexpr int kDeepest = 64;
    static constexpr std::size_t kLongest = 16 << 20;

    // Whatever comes from outside is read by these two. The first throws when the text is no JSON or beyond the limits.
    static void Parse(std::string_view text, const std::function<void(JsonValue)>& read);
    // Is the text a sound JSON object?
    static bool IsObject(std::string_view text);

    bool IsNull() const;
    bool IsText() const;

    bool Bool() const;
    std::int64_t Integer() const; // a fraction is cut off
    double Number() const;
    const std::string& Text() const;
    std::string Written() const; // as JSON, whatever it is

    // The items of a list.
    std::size_t ItemCount() const;
    JsonValue Item(std::size_t place) const;

    // The members of an object, in the order of the text.
    std::size_t MemberCount() const;
    std::pair<const std::string&, JsonValue> Member(std::size_t place) const;
    std::optional<JsonValue> Find(std::string_view name) const;

private:
    explicit JsonValue(const void* value) : value_(value) {}

    const void* value_;
};

} // namespace cafe

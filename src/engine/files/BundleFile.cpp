/*
 * Opens a packed bundle and answers where its pages, pictures and assets lie in the mapped file.
 * `Open` maps the file, checks the header, lets `ReadIndex` fill the tables, then compares the
 * checksum; a bundle is handed out only when all of this succeeds. The tables hold spans into the
 * mapping, not copies, so they end with the BundleFile. The open descriptor is kept beside the
 * mapping, because `ChecksumOf` and `Copy` read through it without touching mapped memory.
 */
#include "engine/files/BundleFile.h"

#include "engine/base/Log.h"
#include "engine/files/BundleFormat.h"

#include <algorithm>
#include <cerrno>
#include <cmath>
#include <cstring>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

#ifdef __x86_64__
#include <wmmintrin.h>
#endif

namespace engine {
namespace {

// The whole file in memory, read by the system where it is touched; empty when it can't be had.
std::span<const std::byte> MapFile(int file) {
    // Starting from MAP_FAILED lets a failed fstat, an empty file and a failed mmap meet in one
    // check. The size is tested first because mmap refuses a length of 0.
    struct stat facts {};
    void* memory = MAP_FAILED;
    if (::fstat(file, &facts) == 0 && facts.st_size > 0) {
        memory = ::mmap(nullptr, static_cast<std::size_t>(facts.st_size), PROT_READ, MAP_PRIVATE, file, 0);
    }
    if (memory == MAP_FAILED) {
        return {};
    }
    return {static_cast<const std::byte*>(memory), static_cast<std::size_t>(facts.st_size)};
}

// Says how many bytes it has copied: fewer where the file ends, or the disk fails.
std::size_t ReadAt(int file, std::size_t place, std::span<std::byte> to) {
    std::size_t done = 0;
    while (done < to.size()) {
        // pread takes its own position and leaves the descriptor's alone, so copies on several
        // threads can share one descriptor. It may deliver less than asked, hence the loop; a call
        // broken off by a signal is repeated.
        const auto count = ::pread(file, &to[done], to.size() - done, static_cast<off_t>(place + done));
        if (count > 0) {
            done += static_cast<std::size_t>(count);
        } else if (count == 0 || errno != EINTR) {
            break;
        }
    }
    return done;
}

// Reads an offset and a size, and cuts that piece out of the data. `whole` turns false when it reaches beyond.
std::span<const std::byte> ReadPiece(ByteReader& in, std::span<const std::byte> data, bool& whole) {
    std::uint64_t offset = 0, size = 0;
    in.Value(offset);
    in.Value(size);
    // Subtracting avoids the sum `offset + size`, which could wrap around. With 100 bytes of data,
    // offset 90 and size 20, 20 is more than the 10 that are left, so the piece is refused.
    if (offset > data.size() || size > data.size() - offset) {
        whole = false;
        return {};
    }
    return data.subspan(offset, size);
}

// Zero sizes pass, and so does a picture that ends exactly at the edge: on a page 1024 wide, pageX
// 1000 with pageWidth 24 fits, with 25 it doesn't.
bool LiesOnPage(const PictureEntry& picture, const std::vector<PicturePage>& pages) {
    if (picture.page >= pages.size()) {
        return false;
    }
    const PicturePage& page = pages[picture.page];
    const bool inside = picture.pageX >= 0 && picture.pageWidth >= 0 && picture.pageY >= 0 && picture.pageHeight >= 0 &&
                        picture.pageX + picture.pageWidth <= static_cast<float>(page.width) &&
                        picture.pageY + picture.pageHeight <= static_cast<float>(page.height);
    // The page fields need no such test: a NaN fails every comparison above, and an infinite value
    // fails one of the limits. The others have no limits, so they are tested here.
    const auto finite = [](float value) { return std::isfinite(value); };
    const float others[] = {picture.width,     picture.height,     picture.trimLeft,   picture.trimTop,
                            picture.trimWidth, picture.trimHeight, picture.pivotX,     picture.pivotY,
                            picture.sliceLeft, picture.sliceTop,   picture.sliceRight, picture.sliceBottom};
    return inside && std::all_of(std::begin(others), std::end(others), finite);
}

// Of all that follows the header.
std::uint32_t ChecksumOf(int file) {
    std::vector<std::byte> piece(64 * 1024); // stays near the processor
    std::uint32_t checksum = 0;
    std::size_t place = BundleHeader::kSize;
    // Ends at the first read that brings nothing. A disk error also ends it, and the checksum then
    // covers fewer bytes than the header's.
    while (const std::size_t count = ReadAt(file, place, piece)) {
        checksum = BundleChecksum(std::span(piece).first(count), checksum);
        place += count;
    }
    return checksum;
}

std::uint32_t PlainChecksum(std::span<const std::byte> bytes, std::uint32_t before) {
    if (bytes.empty()) {
        return before; // zlib would begin anew at a null pointer
    }
    return static_cast<std::uint32_t>(crc32_z(before, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

#ifdef __x86_64__
constexpr std::size_t kFolded = 64; // bytes

// The same number several times as fast; checking the bundles is most of the start. Each block is folded onto the next
// by a multiplication that keeps the remainder, until one block stands for all.
[[gnu::target("pclmul")]] std::uint32_t FoldedChecksum(std::span<const std::byte> bytes, std::uint32_t before) {
    const __m128i factors = _mm_set_epi64x(0x1c6e41596, 0x154442bd4); // x^480 and x^544 modulo CRC-32's polynomial
    __m128i block[kFolded / sizeof(__m128i)];
    std::memcpy(block, bytes.data(), kFolded);
    // CRC-32 keeps its running value inverted, so the checksum so far enters the first four bytes
    // as `~before`.
    block[0] ^= _mm_cvtsi32_si128(static_cast<int>(~before));
    for (bytes = bytes.subspan(kFolded); bytes.size() >= kFolded; bytes = bytes.subspan(kFolded)) {
        const auto* next = reinterpret_cast<const __m128i_u*>(bytes.data());
        for (__m128i& part : block) {
            // Each 16 byte part moves on by 64 bytes: its lower half is multiplied by the lower
            // factor, its upper half by the upper one, and both are added, which is XOR here, to
            // the part at the same place in the next block.
            part = _mm_clmulepi64_si128(part, factors, 0x00) ^ _mm_clmulepi64_si128(part, factors, 0x11) ^
                   _mm_loadu_si128(next++);
        }
    }
    // zlib inverts what it is given, so ~0U makes it start from zero; `before` is in the block
    // already. The inner result then carries on over the tail of fewer than 64 bytes.
    return PlainChecksum(bytes, PlainChecksum(std::as_bytes(std::span(block)), ~0U));
}
#endif

} // namespace

// Both ways give the same number, so a checksum doesn't depend on the processor that made it.
// Feeding the pieces in order, each with the result of the last, equals one call over the whole.
std::uint32_t BundleChecksum(std::span<const std::byte> bytes, std::uint32_t before) {
#ifdef __x86_64__
    if (bytes.size() >= kFolded && __builtin_cpu_supports("pclmul")) {
        return FoldedChecksum(bytes, before);
    }
#endif
    return PlainChecksum(bytes, before);
}

std::shared_ptr<const BundleFile> BundleFile::Open(const std::filesystem::path& path, std::string& error) {
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) {
        error = Format("{}: {}", path.string(), std::strerror(errno));
        return nullptr;
    }
    // From here on the BundleFile owns the descriptor, so each refusal below closes and unmaps by
    // dropping `bundle`. The constructor is private, which rules out make_shared.
    const std::shared_ptr<BundleFile> bundle(new BundleFile(file));
    bundle->bytes_ = MapFile(file);
    const auto refuse = [&](std::string_view why) {
        error = Format("{}: {}", path.string(), why);
        return nullptr;
    };

    BundleHeader header;
    ByteReader start(bundle->bytes_);
    Transfer(start, header);
    if (start.Failed() || header.magic != kBundleMagic) {
        return refuse("not a bundle");
    }
    if (header.version != kBundleVersion) {
        return refuse(Format("written in version {}, but this game reads {}", header.version, kBundleVersion));
    }
    const std::uint64_t size = bundle->bytes_.size();
    // The order matters: once indexSize is known to be within the file, DataStart can't overflow.
    // An index of 5000 bytes ends at 5036, so the data starts at 8192 and must fill the file
    // exactly to its end.
    if (header.indexSize > size || header.DataStart() > size || header.dataSize != size - header.DataStart()) {
        return refuse("cut short");
    }
    // This runs before the checksum is compared, so `ReadIndex` must cope with any bytes and check
    // each offset itself.
    if (!bundle->ReadIndex(bundle->bytes_.subspan(BundleHeader::kSize, header.indexSize),
                           bundle->bytes_.subspan(header.DataStart()))) {
        return refuse("broken index");
    }
    if (ChecksumOf(file) != header.checksum) {
        return refuse("damaged");
    }
    bundle->key_ = header.key;
    return bundle;
}

// The three tables must be read in this order, as they lie in the file; pictures are also checked
// against the pages read before them. The first bad entry stops the reading and leaves the tables
// half filled, so the bundle must then be dropped.
bool BundleFile::ReadIndex(std::span<const std::byte> index, std::span<const std::byte> data) {
    ByteReader in(index);
    bool whole = true;
    for (std::size_t left = in.Count(); left > 0 && whole; --left) {
        PicturePage& page = pages_.emplace_back();
        std::uint16_t width = 0, height = 0;
        in.Value(width);
        in.Value(height);
        page = {width, height, ReadPiece(in, data, whole)};
        const auto address = reinterpret_cast<std::uintptr_t>(page.pixels.data());
        // A page of 64 by 32 must have exactly 8192 bytes. The size_t comes first so that the
        // product isn't reckoned in int, which 65535 * 65535 would overflow.
        whole = whole && !in.Failed() && page.pixels.size() == std::size_t{4} * width * height &&
                address % alignof(std::uint32_t) == 0; // textures read them as whole numbers
    }
    for (std::size_t left = in.Count(); left > 0 && whole; --left) {
        PictureEntry& picture = pictures_.emplace_back();
        Transfer(in, picture);
        whole = !in.Failed() && LiesOnPage(picture, pages_);
    }
    for (std::size_t left = in.Count(); left > 0 && whole; --left) {
        std::string kind, name;
        in.Value(kind);
        in.Value(name);
        // A kind and name that come twice keep the later piece.
        assets_[kind + "/" + name] = ReadPiece(in, data, whole);
    }
    return whole && !in.Failed();
}

BundleFile::~BundleFile() {
    if (!bytes_.empty()) {
        ::munmap(const_cast<std::byte*>(bytes_.data()), bytes_.size());
    }
    ::close(file_);
}

bool BundleFile::Copy(const void* from, std::span<std::byte> to) const {
    // An address below the mapping wraps to a huge number, so one comparison refuses both sides.
    // Only the start is compared; a range that runs past the end of the file shows as a short
    // read.
    const auto place = reinterpret_cast<std::uintptr_t>(from) - reinterpret_cast<std::uintptr_t>(bytes_.data());
    return place < bytes_.size() && ReadAt(file_, place, to) == to.size();
}

// An asset of zero bytes gives an empty span, which is not the same as none.
std::optional<std::span<const std::byte>> BundleFile::Find(std::string_view kind, std::string_view name) const {
    const auto found = assets_.find(Format("{}/{}", kind, name));
    return found == assets_.end() ? std::nullopt : std::optional(found->second);
}

std::vector<std::string> BundleFile::Names(std::string_view kind) const {
    // The slash belongs to the prefix, so that one kind doesn't match another that merely begins
    // with the same letters.
    const std::string prefix = Format("{}/", kind);
    std::vector<std::string> names;
    for (const auto& [key, bytes] : assets_) {
        if (key.starts_with(prefix)) {
            names.push_back(key.substr(prefix.size()));
        }
    }
    // The map has no order of its own; sorting makes the answer repeatable.
    std::sort(names.begin(), names.end());
    return names;
}

} // namespace engine

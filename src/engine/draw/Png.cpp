/*
 * Builds a whole PNG in memory and hands it to `WriteFile` in one piece. The pixels are turned
 * into differences from the row above, packed by zlib and wrapped in chunks; the first step that
 * fails ends it with its message.
 */
#include "engine/draw/Png.h"

#include "engine/files/Files.h"

#include <string_view>
#include <zlib.h>

namespace engine {
namespace {

// Four bytes, the highest first, as PNG wants its numbers.
void AddNumber(std::string& to, std::size_t number) {
    for (const int shift : {24, 16, 8, 0}) {
        to += static_cast<char>(number >> shift & 255U);
    }
}

void AddChunk(std::string& to, std::string_view kind, std::string_view content) {
    AddNumber(to, content.size());
    const std::size_t start = to.size();
    to += kind;
    to += content;
    // The checksum covers kind and content, but not the length before them.
    AddNumber(to, crc32(0, reinterpret_cast<const Bytef*>(&to[start]), static_cast<uInt>(to.size() - start)));
}

} // namespace

std::string SavePng(const std::filesystem::path& file, std::span<const std::uint32_t> pixels, int width, int height) {
    const auto columns = static_cast<std::size_t>(width), rows = static_cast<std::size_t>(height);
    if (width <= 0 || height <= 0 || pixels.size() != columns * rows) {
        return "a picture without pixels";
    }
    // Each row says first how it is told: as differences from the row above.
    constexpr char kFromAbove = 2;
    std::string plain;
    plain.reserve(rows * (columns * 3 + 1));
    for (std::size_t i = 0; i < pixels.size(); ++i) {
        if (i % columns == 0) {
            plain += kFromAbove;
        }
        // Above the first row PNG assumes zeros.
        const std::uint32_t above = i < columns ? 0 : pixels[i - columns];
        for (const int shift : {0, 8, 16}) {
            // Differences wrap within a byte: 10 below 20 gives 246, and the reader's sum wraps
            // back. Alpha is left out.
            plain += static_cast<char>((pixels[i] >> shift) - (above >> shift));
        }
    }
    // Room for the worst case; `compress2` then sets `size` to what it used.
    uLongf size = compressBound(plain.size());
    std::string packed(size, '\0');
    const int result = compress2(reinterpret_cast<Bytef*>(packed.data()), &size,
                                 reinterpret_cast<const Bytef*>(plain.data()), plain.size(), Z_BEST_SPEED);
    if (result != Z_OK) {
        return zError(result);
    }
    packed.resize(size);

    std::string header;
    AddNumber(header, columns);
    AddNumber(header, rows);
    header += {8, 2, 0, 0, 0}; // 8 bits each of red, green and blue
    std::string content = "\x89PNG\r\n\x1a\n";
    AddChunk(content, "IHDR", header);
    AddChunk(content, "IDAT", packed);
    AddChunk(content, "IEND", "");
    return WriteFile(file, content);
}

} // namespace engine

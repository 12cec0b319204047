#pragma once

#include "engine/base/Doc.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

// What the packer knows of a picture. Lengths are in reference pixels but for `page*`, which are pixels of the page.
struct PictureEntry {
    std::string name;
    std::uint16_t page = 0;
    float pageX = 0, pageY = 0, pageWidth = 0, pageHeight = 0; // the drawn part, empty margins cut off
    float width = 0, height = 0;                               // the whole picture
    float trimLeft = 0, trimTop = 0;                           // margins that were cut off
    float trimWidth = 0, trimHeight = 0;                       // size of the drawn part
    float pivotX = 0.5F, pivotY = 0.5F;                        // from the lower left, 0..1
    float sliceLeft = 0, sliceTop = 0, sliceRight = 0, sliceBottom = 0;
};

// Pixels that pictures lie on: 32 bits each, red first, alpha not multiplied in. The bytes lie in the mapped file.
struct PicturePage {
    int width = 0, height = 0;
    std::span<const std::byte> pixels;
};

// A packed bundle, opened by mapping its file: sounds and texts are read where they lie, when they are needed.
// Opening is safe on any thread; a file that is missing, damaged or of another version gives an error text.
class BundleFile {
public:
    static std::shared_ptr<const BundleFile> Open(const std::filesystem::path& path, std::string& error);
    ~BundleFile();
    BundleFile(const BundleFile&) = delete;
    BundleFile& operator=(const BundleFile&) = delete;

    // What the packer made it from.
    std::uint64_t Key() const { return key_; }
    const std::vector<PictureEntry>& Pictures() const { return pictures_; }
    const std::vector<PicturePage>& Pages() const { return pages_; }
    // Copies bytes that lie in this file; false for others. For anything large it takes a tenth of the time that
    // touching them here would, and they don't stay in the memory.
    bool Copy(const void* from, std::span<std::byte> to) const;

    // Bytes of one asset; kinds are "sound" (ogg), "screen", "animation" and "text" (each a packed Doc), and "data".
    std::optional<std::span<const std::byte>> Find(std::string_view kind, std::string_view name) const;
    std::vector<std::string> Names(std::string_view kind) const;

private:
    explicit BundleFile(int file) : file_(file) {}
    bool ReadIndex(std::span<const std::byte> index, std::span<const std::byte> data);

    int file_;
    std::span<const std::byte> bytes_;
    std::uint64_t key_ = 0;
    std::vector<PictureEntry> pictures_;
    std::vector<PicturePage> pages_;
    std::unordered_map<std::string, std::span<const std::byte>> assets_; // key: kind + "/" + name
};

} // namespace engine

#pragma once

#include "engine/draw/Texture.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

struct FT_LibraryRec_;
struct FT_FaceRec_;
struct FT_StrokerRec_;

namespace engine {

// Letters as pictures, white on nothing, drawn when they are first needed.
// When the pages are full, new ones are begun; a text keeps the old ones as long as it shows them.
class GlyphPages {
public:
    // The font's bytes must outlive this.
    explicit GlyphPages(std::span<const std::byte> font);
    ~GlyphPages();
    GlyphPages(const GlyphPages&) = delete;
    GlyphPages& operator=(const GlyphPages&) = delete;

    // Lengths in 64ths of a pixel of the screen.
    struct Look {
        std::uint32_t glyph;
        int size;
        bool bold = false;
        int outline = 0; // drawn instead of the letter: its shape, this much larger on every side
        int part = 0;    // quarters of a pixel that the letter stands to the right
    };
    struct Drawn {
        std::shared_ptr<Texture> page;
        Rect source; // pixels; empty for a blank
        Vec2 corner; // from the pen on the baseline to the upper left, y up
    };
    const Drawn& Find(const Look& look);

    static constexpr int kLargest = 256 * 64; // larger letters are drawn at this size and stretched

private:
    static constexpr int kPageSize = 1024, kMostPages = 8;
    struct Shelf {
        int y, height, used;
    };

    Drawn Draw(const Look& look);
    // A free place on the last page, or on a new one.
    Vec2 FindPlace(int width, int height);

    FT_LibraryRec_* library_ = nullptr;
    FT_FaceRec_* face_ = nullptr;
    FT_StrokerRec_* stroker_ = nullptr;
    int size_ = 0;
    std::unordered_map<std::uint64_t, Drawn> drawn_;
    std::shared_ptr<Texture> page_;
    int pages_ = 0;
    std::vector<Shelf> shelves_;
};

} // namespace engine

/*
 * Draws letters with FreeType and packs them into shared textures. Find looks a letter up by
 * everything that affects its picture; if it is new, Draw shapes and renders it, and FindPlace
 * gives it room on the current page. Pages are filled in shelves, rows of letters of similar
 * height. After kMostPages the list of drawn letters is cleared and filled anew, while pages still
 * held elsewhere live on through their shared pointers.
 */
#include "engine/text/GlyphPages.h"

#include "engine/text/Fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <algorithm>

namespace engine {

GlyphPages::GlyphPages(std::span<const std::byte> font) {
    FT_Init_FreeType(&library_);
    FT_New_Memory_Face(library_, reinterpret_cast<const FT_Byte*>(font.data()), static_cast<FT_Long>(font.size()), 0,
                       &face_);
    FT_Stroker_New(library_, &stroker_);
}

GlyphPages::~GlyphPages() {
    FT_Stroker_Done(stroker_);
    // The stroker has to go before this, since it belongs to the library.
    FT_Done_FreeType(library_); // with its faces
}

// The reference is good until a later call clears the list, so copy what has to last longer.
const GlyphPages::Drawn& GlyphPages::Find(const Look& look) {
    std::uint64_t key = look.glyph;
    key = key << 16U | static_cast<std::uint64_t>(look.size);
    key = key << 16U | static_cast<std::uint64_t>(look.outline);
    // The lowest bit is bold and the two above it are the part, which must therefore be 0 to 3.
    key = key << 3U | static_cast<std::uint64_t>(look.part << 1 | static_cast<int>(look.bold));
    const auto found = drawn_.find(key);
    if (found != drawn_.end()) {
        return found->second;
    }
    Drawn drawn = Draw(look); // may begin anew and clear the list
    return drawn_.emplace(key, std::move(drawn)).first->second;
}

GlyphPages::Drawn GlyphPages::Draw(const Look& look) {
    // Null when FreeType couldn't open the font: each letter then counts as a blank without a
    // page.
    if (face_ == nullptr) {
        return {};
    }
    if (size_ != look.size) {
        size_ = look.size;
        // At 72 dpi a point is a pixel, so the size can be given in 64ths of a pixel.
        FT_Set_Char_Size(face_, 0, size_, 72, 72);
    }
    if (FT_Load_Glyph(face_, look.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING) != 0) {
        return {};
    }
    FT_Outline& outline = face_->glyph->outline;
    if (look.bold) {
        const auto thicker = static_cast<FT_Pos>(static_cast<float>(look.size) * Fonts::kBold);
        FT_Outline_Embolden(&outline, thicker);
        // Emboldening grows the outline upwards and to the right; half of it is taken back in
        // height, to keep the letter centred. At 24 pixels it is 64 units, one pixel, and the
        // shift is 32.
        FT_Outline_Translate(&outline, 0, -thicker / 2);
    }
    // A quarter of a pixel is 16 units, so part 3 moves the outline by 48.
    FT_Outline_Translate(&outline, look.part * 16, 0);
    FT_Glyph glyph = nullptr;
    FT_Get_Glyph(face_->glyph, &glyph);
    if (look.outline > 0) {
        FT_Stroker_Set(stroker_, look.outline, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&glyph, stroker_, 0, 1);
    }
    FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, 1);
    const auto* const picture = reinterpret_cast<FT_BitmapGlyph>(glyph);
    const int width = static_cast<int>(picture->bitmap.width), height = static_cast<int>(picture->bitmap.rows);

    Drawn drawn;
    if (width > 0 && height > 0) {
        // This may begin a new page, so page_ is read only afterwards.
        const Vec2 place = FindPlace(width, height);
        const int left = static_cast<int>(place.x), top = static_cast<int>(place.y);
        drawn.page = page_;
        drawn.source = {place.x, place.y, static_cast<float>(width), static_cast<float>(height)};
        drawn.corner = {static_cast<float>(picture->left), static_cast<float>(picture->top)};
        std::uint32_t* row = page_->OwnPixels() + top * kPageSize + left;
        const unsigned char* from = picture->bitmap.buffer;
        for (int y = 0; y < height; ++y, row += kPageSize, from += picture->bitmap.pitch) {
            for (int x = 0; x < width; ++x) {
                // Coverage becomes the alpha above plain white: 128 gives 0x80FFFFFF.
                row[x] = static_cast<std::uint32_t>(from[x]) << 24U | 0xFFFFFFU;
            }
        }
        page_->Changed({{left, left + width}, {top, top + height}});
    }
    // `picture` points into this glyph, so it is freed only after its pixels are copied.
    FT_Done_Glyph(glyph);
    return drawn;
}

Vec2 GlyphPages::FindPlace(int width, int height) {
    width += 1; // a clear line between neighbours
    // One clear line more, then up to a multiple of 4: 17 becomes 20.
    height = (height + 1 + 3) / 4 * 4;
    Shelf* best = nullptr;
    for (Shelf& shelf : shelves_) {
        // A shelf may be somewhat too high, but not by much: for 20 up to 29. The lowest one that
        // fits is taken.
        if (shelf.height >= height && shelf.height <= height * 5 / 4 + 4 && shelf.used + width <= kPageSize &&
            (best == nullptr || shelf.height < best->height)) {
            best = &shelf;
        }
    }
    if (best == nullptr) {
        const int y = shelves_.empty() ? 1 : shelves_.back().y + shelves_.back().height;
        if (page_ == nullptr || y + height > kPageSize) {
            if (pages_ == kMostPages) {
                drawn_.clear();
                pages_ = 0;
            }
            page_ = std::make_shared<Texture>(kPageSize, kPageSize);
            // Empty pixels are transparent white, so that mixing them with the edge of a letter
            // doesn't darken it.
            std::fill_n(page_->OwnPixels(), kPageSize * kPageSize, 0xFFFFFFU);
            ++pages_;
            shelves_.clear();
            // Takes back the clear line that was added above, as the new call adds it again: 20
            // goes in as 19 and becomes 20.
            return FindPlace(width - 1, height - 1);
        }
        best = &shelves_.emplace_back(Shelf{y, height, 1});
    }
    const Vec2 place{static_cast<float>(best->used), static_cast<float>(best->y)};
    best->used += width;
    return place;
}

} // namespace engine

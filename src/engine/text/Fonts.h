#pragma once

#include "engine/base/Service.h"
#include "engine/text/GlyphPages.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <unordered_map>

struct hb_blob_t;
struct hb_font_t;
struct hb_buffer_t;

namespace engine {

// A letter of the font. Lengths are parts of the font size, so that they are the same on every screen.
struct Glyph {
    std::uint32_t index = 0; // in the font; 0 is a box that stands for a missing one
    float advance = 0;
    float shift = 0; // moves the picture sideways
    bool isVisible = false;
    bool isMissing = false;
};

// The game's font: how much room each letter takes. Letters are drawn only when a picture is made, so a run without one
// never draws any.
class Fonts : public Service<Fonts> {
public:
    explicit Fonts(const std::filesystem::path& file);
    ~Fonts();

    // From the baseline up and down; a line is as high as both.
    static constexpr float kAscent = 0.937F, kDescent = 0.236F;
    // The middle of capitals, digits and Chinese letters.
    static constexpr float kMiddle = (kAscent - kDescent) / 2;
    // The font has no bold cut: strokes are made thicker by this.
    static constexpr float kBold = 1.0F / 24;

    // What the font lacks is shown as a box, and named once in the log. The reference stays valid.
    const Glyph& Find(char32_t code);
    // What is added between two neighbours.
    float Kerning(char32_t left, char32_t right);

    // None when the font lacks the letter.
    std::optional<float> Advance(char32_t code, float size, bool bold);

    GlyphPages& Pages();

private:
    Glyph Measure(char32_t code) const;
    float MeasureKerning(char32_t left, char32_t right);

    hb_blob_t* file_;
    hb_font_t* font_;
    hb_buffer_t* pair_;
    float perEm_;
    std::unordered_map<char32_t, Glyph> glyphs_;
    std::unordered_map<std::uint64_t, float> kerning_;
    std::unique_ptr<GlyphPages> pages_;
};

} // namespace engine

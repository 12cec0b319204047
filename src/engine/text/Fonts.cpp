/*
 * Measures letters with HarfBuzz and remembers the results, for single letters as well as for
 * pairs. Find measures a letter at its first use, and Advance and the kerning of pairs build on
 * what it stored. Lengths are kept as parts of the font size; only Advance multiplies by a size.
 * The font's bytes are loaded once and shared with the GlyphPages, which are made at the first
 * call of Pages.
 */
#include "engine/text/Fonts.h"

#include "engine/base/Log.h"
#include "engine/text/Utf.h"

#include <hb.h>

namespace engine {
namespace {

constexpr std::u32string_view kMarks = U"！？";

// In this font quotation marks, brackets and kMarks stand in the middle of a square, as if there were blanks around
// them. They get so much room on each side instead; none for all other letters.
struct Room {
    float before = 0, after = 0;
};
Room RoomBeside(char32_t code) {
    constexpr std::u32string_view kQuotes = U"‘’‚‛“”„‟", kBrackets = U"「」『』（）【】《》〈〉〔〕";
    // Parts of the font size: at size 50 a bracket gets 6 on each side.
    return utf::Has(kQuotes, code)     ? Room{0.05F, 0.05F}
           : utf::Has(kBrackets, code) ? Room{0.12F, 0.12F}
           : utf::Has(kMarks, code)    ? Room{0.04F, 0.2F} // close to the sentence that they end
                                       : Room{};
}

} // namespace

Fonts::Fonts(const std::filesystem::path& file)
    : file_(hb_blob_create_from_file(file.c_str())), pair_(hb_buffer_create()) {
    // A file that can't be read gives an empty face without glyphs. This is logged, and the object
    // can still be used.
    hb_face_t* const face = hb_face_create(file_, 0);
    if (hb_face_get_glyph_count(face) == 0) {
        log::Error("text", "no font in {}", file.string());
    }
    font_ = hb_font_create(face);
    // HarfBuzz measures in the font's own units here: with 1000 to the em, an advance of 500
    // becomes 0.5.
    perEm_ = 1 / static_cast<float>(hb_face_get_upem(face));
    // Gives up only this reference; font_ holds one of its own.
    hb_face_destroy(face);
}

Fonts::~Fonts() {
    pages_.reset(); // draws from the same file
    hb_buffer_destroy(pair_);
    hb_font_destroy(font_);
    hb_blob_destroy(file_);
}

const Glyph& Fonts::Find(char32_t code) {
    const auto found = glyphs_.find(code);
    if (found != glyphs_.end()) {
        return found->second;
    }
    const Glyph glyph = Measure(code);
    if (glyph.isMissing) {
        std::string letter;
        utf::Append(letter, code);
        log::Warning("text", "the font has no {}", letter);
    }
    // Missing letters are stored too, which is why each is logged only once. An unordered_map
    // doesn't move its elements when it grows, so references stay valid.
    return glyphs_.emplace(code, glyph).first->second;
}

Glyph Fonts::Measure(char32_t code) const {
    Glyph glyph;
    const auto category = hb_unicode_general_category(hb_unicode_funcs_get_default(), code);
    if (category == HB_UNICODE_GENERAL_CATEGORY_CONTROL || category == HB_UNICODE_GENERAL_CATEGORY_FORMAT) {
        return {}; // a soft hyphen would be seen everywhere
    }
    glyph.isVisible = category != HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR;
    // A letter that the font lacks keeps index 0. Combining marks vanish without a warning, and
    // unusual blanks borrow the glyph of the ordinary one.
    if (hb_font_get_nominal_glyph(font_, code, &glyph.index) == 0) {
        switch (category) {
        case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
            return {}; // changes its neighbours in fonts that know how
        case HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR:
            hb_font_get_nominal_glyph(font_, ' ', &glyph.index);
            break;
        default:
            glyph.isMissing = true;
        }
    }
    glyph.advance = static_cast<float>(hb_font_get_glyph_h_advance(font_, glyph.index)) * perEm_;
    hb_glyph_extents_t ink;
    if (const Room room = RoomBeside(code);
        room.after > 0 && hb_font_get_glyph_extents(font_, glyph.index, &ink) != 0) {
        // Moves the ink so that it starts right after the room before it. A bracket with ink 0.3
        // wide that starts at 0.6 is shifted by 0.12 - 0.6 = -0.48 and advances 0.3 + 0.24 = 0.54.
        glyph.shift = room.before - static_cast<float>(ink.x_bearing) * perEm_;
        glyph.advance = static_cast<float>(ink.width) * perEm_ + room.before + room.after;
    }
    return glyph;
}

float Fonts::Kerning(char32_t left, char32_t right) {
    // Between "！" and an opening bracket, 0.2 + 0.12 = 0.32 would be free; this leaves 0.24.
    if (utf::Has(kMarks, left) && RoomBeside(right).before > 0) {
        return -0.08F; // what has room of its own needs less behind them
    }
    constexpr char32_t kLastWithKerning = 0x24F; // Latin; the font has none for other scripts
    if (left <= ' ' || right <= ' ' || left > kLastWithKerning || right > kLastWithKerning) {
        return 0;
    }
    // The left letter fills the upper half of the key, so AV and VA are different pairs.
    // MeasureKerning may add to glyphs_ but not to kerning_, so `found` stays valid meanwhile.
    const auto [found, isNew] = kerning_.try_emplace(static_cast<std::uint64_t>(left) << 32U | right);
    if (isNew) {
        found->second = MeasureKerning(left, right);
    }
    return found->second;
}

float Fonts::MeasureKerning(char32_t left, char32_t right) {
    const std::uint32_t letters[] = {left, right};
    // Without ligatures "fi" stays two glyphs, and the first one's advance can be compared.
    const hb_feature_t separate{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
    hb_buffer_clear_contents(pair_);
    hb_buffer_add_utf32(pair_, letters, 2, 0, 2);
    // Clearing the buffer has also reset direction and script, so both are set for each pair.
    hb_buffer_set_direction(pair_, HB_DIRECTION_LTR);
    hb_buffer_set_script(pair_, HB_SCRIPT_LATIN);
    hb_shape(font_, pair_, &separate, 1);
    unsigned count = 0;
    const hb_glyph_position_t* const places = hb_buffer_get_glyph_positions(pair_, &count);
    // Kerning shows as a changed advance of the left letter: 0.58 in the pair against 0.65 alone
    // gives -0.07. Any other number of glyphs counts as no kerning.
    return count == 2 ? static_cast<float>(places[0].x_advance) * perEm_ - Find(left).advance : 0;
}

std::optional<float> Fonts::Advance(char32_t code, float size, bool bold) {
    const Glyph& glyph = Find(code);
    if (glyph.isMissing) {
        return std::nullopt;
    }
    // Letters without width stay so in bold. One of 0.5 at size 24 takes 12, or 13 in bold.
    return (glyph.advance + (bold && glyph.advance > 0 ? kBold : 0)) * size;
}

GlyphPages& Fonts::Pages() {
    if (pages_ == nullptr) {
        unsigned size = 0;
        const char* const bytes = hb_blob_get_data(file_, &size);
        pages_ = std::make_unique<GlyphPages>(std::as_bytes(std::span(bytes, size)));
    }
    return *pages_;
}

} // namespace engine

#pragma once

#include "engine/draw/Picture.h"
#include "engine/text/Fonts.h"

#include <string_view>
#include <vector>

namespace engine {

// One thing that stands on a line: a letter, or a picture among letters.
struct Letter {
    // Height of a picture and room on each side of it, as parts of the letters' size.
    static constexpr float kPicture = 1.25F, kBesidePicture = 0.06F;

    char32_t code = 0;
    const Glyph* glyph = nullptr;
    const Picture* picture = nullptr; // then there is no letter
    float size = 0;
    bool bold = false;
    int color = -1; // in the list of colours; -1 is the text's own
    int end = 0;    // UTF-16 units from the start of the text to behind this letter, marks not counted

    float Advance() const;
};

// A text taken apart. It understands, in capitals or not:
//     <Color=#RRGGBB>..</Color>  <color=grey>..</color>  <size=20>..</size>  <b>..</b>  <Sprite=name/>
// A mark that isn't closed holds to the end. Anything else between < and > is shown as it is written.
// Lines end with a line feed, or with the two characters \n.
struct MarkedText {
    std::vector<Letter> letters;
    std::vector<Color> colors;

    // Keeps the memory of the text that was here before. Without marks, every character stands for itself.
    void Read(std::string_view text, float size, bool bold, bool marks);
    int Units() const { return letters.empty() ? 0 : letters.back().end; }
};

} // namespace engine

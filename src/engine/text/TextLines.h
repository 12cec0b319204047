#pragma once

#include "engine/text/Markup.h"

namespace engine {

// Where the letters of a text stand.
struct TextLines {
    struct Line {
        std::size_t begin, end; // letters
        float width;            // without blanks at its end
        float baseline;         // below the upper edge of the text
    };
    std::vector<Line> lines;
    std::vector<float> x; // of each letter, from the start of its line
    Vec2 size;
    bool breaksWords = false; // some word is wider than a line

    // A line that would be wider than `room` goes on in the next one; without room nothing is wrapped. Words stay
    // whole where they can; Chinese and Japanese break anywhere, but no line begins with a full stop.
    void Arrange(const std::vector<Letter>& letters, float room, float spacing);

private:
    void EndLine(const std::vector<Letter>& letters, std::size_t begin, std::size_t end, float spacing);
};

} // namespace engine

#pragma once

#include "engine/text/Markup.h"

namespace engine {

// Where the letters of a text stand.
struct TextLines {
    struct Line {
        std::size_t begin, end; // letters
        float width = 0;        // without blanks at its end
        float baseline = 0;     // below the upper edge of the text
    };
    std::vector<Line> lines;
    std::vector<float> x; // of each letter, from the start of its line
    Vec2 size;
    bool breaksWords = false; // some word is wider than a line

    // A line that would be wider than `room` goes on in the next one; without room nothing is wrapped. Words stay
    // whole where they can; Chinese and Japanese break anywhere, but no line begins with a full stop.
    void Arrange(const std::vector<Letter>& letters, float room, float spacing);

private:
    // How well a line ends between two letters. Chinese and Japanese may end nearly anywhere, but read better where a
    // phrase does. `InWord`: in a foreign word, behind a hyphen or before a unit, only where it saves a line.
    enum class LineEnd { Never, InWord, InPhrase, BehindPhrase };
    struct Step {
        float kerning, advance; // the former only behind another letter of the line
        LineEnd end;            // of a line before this letter
        bool isBlank, isLineFeed;
    };

    static LineEnd EndBetween(char32_t before, char32_t after);
    void Measure(const std::vector<Letter>& letters);
    void Wrap(float room, LineEnd least);
    void Improve(float room);
    void Place(const std::vector<Letter>& letters, float spacing);

    std::vector<Step> steps_; // of each letter
};

} // namespace engine

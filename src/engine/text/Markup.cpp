/*
 * Takes a text apart into letters and pictures that carry their own size, weight and colour. A
 * Reader walks the text from the front, tries a mark at each <, and otherwise takes one character.
 * Styles lie on three stacks, whose tops are stamped on whatever is added next. After the last
 * character, a second walk over the letters settles how three dots are written, since that depends
 * on the letters on both sides.
 */
#include "engine/text/Markup.h"

#include "engine/base/HexColor.h"
#include "engine/files/Bundles.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace engine {
namespace {

char Lower(char c) {
    return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c;
}

// Takes a word off the front, in capitals or not.
bool Take(std::string_view& text, std::string_view word) {
    if (text.size() < word.size() ||
        !std::equal(word.begin(), word.end(), text.begin(), [](char a, char b) { return a == Lower(b); })) {
        return false;
    }
    text.remove_prefix(word.size());
    return true;
}

bool Is(std::string_view text, std::string_view word) {
    return Take(text, word) && text.empty();
}

void SkipBlanks(std::string_view& text) {
    // With nothing but blanks the search gives npos, and the smaller value, the size, takes them
    // all.
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
}

std::optional<float> Number(std::string_view text) {
    float number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number has to fill the whole text: "20" is one, "20px" and an empty text are not.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

std::optional<Color> ReadColor(std::string_view text) {
    if (text.starts_with('#')) {
        return HexColor(text.substr(1));
    }
    return NamedColor(text);
}

// Chinese, Japanese and Korean letters and their punctuation, which are as wide as they are high.
bool IsWide(const Letter& letter) {
    return letter.code >= 0x2E80;
}
bool IsDots(const Letter& letter) {
    return letter.code == 0x2026;
}

// Reads one text; the styles that marks have opened are remembered, so that closing them goes one step back.
class Reader {
public:
    // The first entry of each stack is the style of the text itself. Close never takes it off, so
    // back() always has something to give.
    Reader(MarkedText& out, float size, bool bold) : out_(out) {
        sizes_.push_back(size);
        bold_.push_back(bold);
        colors_.push_back(-1);
    }

    void Read(std::string_view text, bool marks) {
        while (!text.empty()) {
            // A mark that isn't understood falls through, and only its < is added as a letter. In
            // "<x<b>" the first < and the x are shown, and <b> still works.
            if (marks && text.front() == '<' && TakeMark(text)) {
                continue;
            }
            if (marks && text.starts_with("\\n")) {
                text.remove_prefix(2);
                // The two characters count as one unit, as the line feed does that they stand for.
                Add({.code = '\n'}, 1);
                continue;
            }
            std::size_t at = 0;
            const char32_t code = utf::Next(text, at);
            text.remove_prefix(at);
            Add({.code = code}, static_cast<int>(utf::UnitsOf(code)));
        }
        NarrowDots();
    }

private:
    void Add(Letter letter, int units) {
        units_ += units;
        letter.size = sizes_.back();
        letter.bold = bold_.back();
        letter.color = colors_.back();
        // Counted after this letter's own units, so `end` lies behind it.
        letter.end = units_;
        if (letter.picture == nullptr) {
            letter.glyph = &Fonts::Get().Find(letter.code);
        }
        out_.letters.push_back(letter);
    }

    // False, with the text as it was, when this is no mark.
    bool TakeMark(std::string_view& text) {
        const std::size_t end = text.find('>');
        if (end == std::string_view::npos) {
            return false;
        }
        // Without the brackets: in "<b>" the > is at 2, and one character from 1 on is left.
        std::string_view mark = text.substr(1, end - 1);
        if (!Apply(mark)) {
            return false;
        }
        text.remove_prefix(end + 1);
        return true;
    }

    // Works on its own copy of the mark, so a failure leaves nothing behind in the caller's text.
    bool Apply(std::string_view mark) {
        if (Take(mark, "color=")) {
            const auto color = ReadColor(mark);
            if (color) {
                // The index that the colour is about to get in the list. An unreadable colour adds
                // nothing to either.
                colors_.push_back(static_cast<int>(out_.colors.size()));
                out_.colors.push_back(*color);
            }
            return color.has_value();
        }
        if (Take(mark, "size=")) {
            const auto size = Number(mark);
            // Asked this way round, the test also turns away NaN, which from_chars can read.
            if (!size || !(*size > 0 && *size < 1000)) {
                return false;
            }
            sizes_.push_back(*size);
            return true;
        }
        if (Take(mark, "sprite")) {
            SkipBlanks(mark);
            if (!mark.starts_with('=') || !mark.ends_with('/') || mark.find('\n') != std::string_view::npos) {
                return false;
            }
            // Cuts off the = and the /: "=coin/" has 6 characters, and 4 from the second on are
            // the name. Both signs were found above, so the length can't fall below zero.
            mark = mark.substr(1, mark.size() - 2);
            SkipBlanks(mark);
            Add({.picture = &Bundles::Get().GetPicture(mark)}, 1);
            return true;
        }
        if (Is(mark, "b")) {
            bold_.push_back(true);
            return true;
        }
        // Each kind has its own stack, so marks may cross: </b> ends bold letters inside a <size>
        // that goes on. A closing mark with nothing to close is no mark and is shown.
        return (Is(mark, "/color") && Close(colors_)) || (Is(mark, "/size") && Close(sizes_)) ||
               (Is(mark, "/b") && Close(bold_));
    }

    template <class T>
    static bool Close(std::vector<T>& styles) {
        if (styles.size() == 1) {
            return false;
        }
        styles.pop_back();
        return true;
    }

    // Three dots are one wide sign among Chinese letters, and three full stops among others.
    void NarrowDots() {
        std::vector<Letter>& letters = out_.letters;
        bool isWide = false; // the letter before
        for (std::size_t i = 0; i < letters.size(); ++i) {
            if (!IsDots(letters[i])) {
                isWide = IsWide(letters[i]);
                continue;
            }
            const auto at = letters.begin() + static_cast<std::ptrdiff_t>(i);
            // Several such signs in a row are judged together, by the first letter behind them.
            const auto next = std::find_if_not(at, letters.end(), IsDots);
            if (isWide || (next != letters.end() && IsWide(*next))) {
                // Goes to the last sign of the row; the loop then steps to the letter behind it.
                i = static_cast<std::size_t>(next - letters.begin()) - 1;
                continue;
            }
            at->code = '.';
            at->glyph = &Fonts::Get().Find('.');
            // The copies keep the same `end`, so the three full stops still count as one unit and
            // appear together. Inserting makes `at` invalid, so the walk goes on by index, past
            // all three.
            letters.insert(at, 2, Letter(*at));
            i += 2;
        }
    }

    MarkedText& out_;
    std::vector<float> sizes_;
    std::vector<bool> bold_;
    std::vector<int> colors_;
    int units_ = 0;
};

} // namespace

float Letter::Advance() const {
    if (picture != nullptr) {
        // At size 20, a picture of 40 by 20 takes 20 * (1.25 * 2 + 0.12) = 52.4.
        return size * (kPicture * picture->size.x / std::max(picture->size.y, 1.0F) + 2 * kBesidePicture);
    }
    // Bold letters are a little wider, but marks that take no room stay without any.
    return glyph->advance > 0 ? size * (glyph->advance + (bold ? Fonts::kBold : 0)) : 0;
}

void MarkedText::Read(std::string_view text, float size, bool bold, bool marks) {
    letters.clear();
    colors.clear();
    Reader(*this, size, bold).Read(text, marks);
}

} // namespace engine

#include "engine/text/TextLines.h"

#include "engine/text/Utf.h"

#include <algorithm>
#include <string_view>

namespace engine {
namespace {

constexpr std::u32string_view kClosing = U"!%),.:;?]}»–—°’”…‰℃、。〉》」』】〕〗〞〟・！％），．：；？］｝～｡｣､･";
constexpr std::u32string_view kJoined =
    U"々゛゜ゝゞーヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ"; // to the letter before
constexpr std::u32string_view kOpening = U"([{$£¥«‘“〈《「『【〔〖〝＄（［｛￡￥｢";

bool IsBlank(char32_t code) {
    return code == ' ' || code == 0x3000;
}
// A line may end beside any of them. Korean has blanks between its words.
bool IsCharacter(char32_t code) {
    const bool isKorean = (code >= 0x3130 && code < 0x3190) || (code >= 0xAC00 && code < 0xD7B0);
    return (code >= 0x2E80 && code < 0xD800 && !isKorean) || (code >= 0xF900 && code < 0xFB00) || code >= 0xFF00;
}
// Japanese writes foreign words in these letters.
bool IsKatakana(char32_t code) {
    return code >= U'ァ' && code <= U'ー' && code != U'・';
}
bool IsDigit(char32_t code) {
    return code >= '0' && code <= '9';
}
// Latin, Greek or Cyrillic.
bool IsAlphabetic(char32_t code) {
    const bool isSign = code == U'×' || code == U'÷';
    return (code >= 'A' && code <= 'Z') || (code >= 'a' && code <= 'z') || (code >= 0xC0 && code < 0x530 && !isSign);
}
// Whether the word that begins here goes with the one before. "a" or "в" looks forgotten at the end of a line, and a
// number may belong to either side: "level 8", "3 computers". A picture begins something new.
bool GoesWithWordBefore(const std::vector<Letter>& letters, std::size_t i) {
    const auto before = [&](std::size_t steps) { return i >= steps ? letters[i - steps].code : U'\n'; };
    const bool isBehindOneLetter =
        IsAlphabetic(before(2)) && (IsBlank(before(3)) || before(3) == '\n' || utf::Has(kOpening, before(3)));
    return IsBlank(before(1)) && letters[i].picture == nullptr &&
           (isBehindOneLetter || IsDigit(before(2)) || IsDigit(letters[i].code));
}

} // namespace

TextLines::LineEnd TextLines::EndBetween(char32_t before, char32_t after) {
    constexpr char32_t kNoBreakSpace = 0xA0;
    if (before == kNoBreakSpace || after == kNoBreakSpace || IsBlank(after) || utf::Has(kClosing, after) ||
        utf::Has(kJoined, after) || utf::Has(kOpening, before)) {
        return LineEnd::Never;
    }
    if (IsBlank(before)) { // in Chinese it stands between a number and its unit
        return before == ' ' && IsCharacter(after) ? LineEnd::InWord : LineEnd::BehindPhrase;
    }
    if (!IsCharacter(before) && !IsCharacter(after)) {
        const bool isHyphen = before == '-' && !IsDigit(after);
        return isHyphen ? LineEnd::InWord : LineEnd::Never;
    }
    if (IsKatakana(before) && IsKatakana(after)) {
        return LineEnd::InWord;
    }
    return utf::Has(kClosing, before) ? LineEnd::BehindPhrase : LineEnd::InPhrase;
}

void TextLines::Arrange(const std::vector<Letter>& letters, float room, float spacing) {
    Measure(letters);
    Wrap(room, LineEnd::InWord);
    if (room > 0 && lines.size() > 1 && !breaksWords) {
        Improve(room);
    }
    Place(letters, spacing);
}

void TextLines::Measure(const std::vector<Letter>& letters) {
    steps_.clear();
    char32_t before = '\n';
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const Letter& letter = letters[i];
        const LineEnd end = EndBetween(before, letter.code);
        steps_.push_back({letter.size * Fonts::Get().Kerning(before, letter.code), letter.Advance(),
                          GoesWithWordBefore(letters, i) ? std::min(end, LineEnd::InPhrase) : end, IsBlank(letter.code),
                          letter.code == '\n'});
        before = letter.code;
    }
}

// Only finds out where lines begin and end, for it is tried several times.
void TextLines::Wrap(float room, LineEnd least) {
    constexpr float kTolerance = 0.01F; // a text in a room of exactly its own width stays on one line
    lines.clear();
    breaksWords = false;
    std::size_t begin = 0, breakAt = 0; // the last place where this line may end
    float pen = 0;
    for (std::size_t i = 0; i < steps_.size(); ++i) {
        const Step& step = steps_[i];
        if (step.isLineFeed) {
            lines.push_back({begin, i});
            begin = breakAt = i + 1;
            pen = 0;
            continue;
        }
        if (i > begin) {
            breakAt = step.end >= least ? i : breakAt;
            pen += step.kerning;
        }
        pen += step.advance;
        if (room > 0 && pen > room + kTolerance && i > begin && !step.isBlank) {
            breaksWords = breaksWords || breakAt == begin;
            const std::size_t next = breakAt > begin ? breakAt : i;
            lines.push_back({begin, next});
            begin = breakAt = next;
            pen = 0;
            i = next - 1; // again from the start of the new line
        }
    }
    lines.push_back({begin, steps_.size()});
}

// As many lines, but with better ends. A last line of one word looks forgotten, so a few lines become about equally
// long.
void TextLines::Improve(float room) {
    constexpr std::size_t kParagraph = 5; // so many lines are read as a block
    constexpr int kTries = 4;
    const std::size_t count = lines.size();
    const auto fits = [&](float width, LineEnd least) {
        Wrap(width, least);
        return lines.size() == count && !breaksWords;
    };
    const LineEnd least = fits(room, LineEnd::BehindPhrase) ? LineEnd::BehindPhrase
                          : fits(room, LineEnd::InPhrase)   ? LineEnd::InPhrase
                                                            : LineEnd::InWord;
    float narrow = room / 2, wide = room; // all lines but the last are nearly full
    for (int tries = 0; tries < kTries && count < kParagraph; ++tries) {
        const float middle = (narrow + wide) / 2;
        (fits(middle, least) ? wide : narrow) = middle;
    }
    Wrap(wide, least);
}

void TextLines::Place(const std::vector<Letter>& letters, float spacing) {
    x.resize(letters.size());
    size = {};
    for (Line& line : lines) {
        float pen = 0, highest = 0;
        for (std::size_t i = line.begin; i < line.end; ++i) {
            x[i] = pen += i > line.begin ? steps_[i].kerning : 0;
            pen += steps_[i].advance;
            highest = std::max(highest, letters[i].size);
            line.width = steps_[i].isBlank ? line.width : pen;
        }
        if (highest == 0 && !letters.empty()) { // an empty line is as high as the letter that ends it
            highest = letters[std::min(line.end, letters.size() - 1)].size;
        }
        const float height = highest * (Fonts::kAscent + Fonts::kDescent);
        const float top = &line == &lines.front() ? 0 : size.y + height * (spacing - 1);
        line.baseline = top + highest * Fonts::kAscent;
        size = {std::max(size.x, line.width), top + height};
    }
}

} // namespace engine

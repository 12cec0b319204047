#include "engine/text/TextLines.h"

#include <algorithm>
#include <string_view>

namespace engine {
namespace {

constexpr std::u32string_view kNeverFirst = U"!%),.:;?]}"
                                            U"°’”…‰℃、。々〉》」』】〕〗〞〟゛゜ゝゞー・ヽヾぁぃぅぇぉっゃゅょゎァィゥ"
                                            U"ェォッャュョヮヵヶ！％），．：；？］｝～｡｣､･";
constexpr std::u32string_view kNeverLast = U"([{$£¥‘“〈《「『【〔〖〝＄（［｛￡￥｢";

bool IsBlank(const Letter& letter) {
    return letter.code == ' ' || letter.code == 0x3000;
}
// A line may end beside any of them. Korean has blanks between its words.
bool IsCharacter(const Letter& letter) {
    const char32_t c = letter.code;
    const bool isKorean = (c >= 0x3130 && c < 0x3190) || (c >= 0xAC00 && c < 0xD7B0);
    return (c >= 0x2E80 && c < 0xD800 && !isKorean) || (c >= 0xF900 && c < 0xFB00) || c >= 0xFF00;
}

// May a line end between these two?
bool CanBreak(const Letter& before, const Letter& after) {
    if (IsBlank(after) || kNeverFirst.find(after.code) != kNeverFirst.npos ||
        kNeverLast.find(before.code) != kNeverLast.npos) {
        return false;
    }
    const bool isHyphen = before.code == '-' && !(after.code >= '0' && after.code <= '9');
    return IsBlank(before) || isHyphen || IsCharacter(before) || IsCharacter(after);
}

} // namespace

void TextLines::Arrange(const std::vector<Letter>& letters, float room, float spacing) {
    constexpr float kTolerance = 0.01F; // a text in a room of exactly its own width stays on one line
    lines.clear();
    x.clear();
    size = {};
    breaksWords = false;
    std::size_t begin = 0, breakAt = 0; // the last place where this line may end
    float pen = 0;
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const Letter& letter = letters[i];
        if (letter.code == '\n') {
            x.push_back(pen);
            EndLine(letters, begin, i, spacing);
            begin = breakAt = i + 1;
            pen = 0;
            continue;
        }
        if (i > begin) {
            const Letter& before = letters[i - 1];
            if (CanBreak(before, letter)) {
                breakAt = i;
            }
            pen += letter.size * Fonts::Get().Kerning(before.code, letter.code);
        }
        x.push_back(pen);
        pen += letter.Advance();
        if (room > 0 && pen > room + kTolerance && i > begin && !IsBlank(letter)) {
            breaksWords = breaksWords || breakAt == begin;
            const std::size_t next = breakAt > begin ? breakAt : i;
            EndLine(letters, begin, next, spacing);
            x.resize(next);
            begin = breakAt = next;
            pen = 0;
            i = next - 1; // again from the start of the new line
        }
    }
    EndLine(letters, begin, letters.size(), spacing);
}

void TextLines::EndLine(const std::vector<Letter>& letters, std::size_t begin, std::size_t end, float spacing) {
    float highest = 0, width = 0;
    for (std::size_t i = begin; i < end; ++i) {
        highest = std::max(highest, letters[i].size);
        if (!IsBlank(letters[i])) {
            width = x[i] + letters[i].Advance();
        }
    }
    if (highest == 0 && !letters.empty()) { // an empty line is as high as the letter that ends it
        highest = letters[std::min(end, letters.size() - 1)].size;
    }
    const float height = highest * (Fonts::kAscent + Fonts::kDescent);
    const float top = lines.empty() ? 0 : size.y + height * (spacing - 1);
    lines.push_back({begin, end, width, top + highest * Fonts::kAscent});
    size = {std::max(size.x, width), top + height};
}

} // namespace engine

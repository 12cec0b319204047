/*
 * Reads numbers and colours from text, writes numbers for the player, and cuts or wraps strings.
 * The number readers all end in `Parse`, which wants the entire text to be the number and else
 * returns the caller's default. Shown numbers take their mark from `decimalMark`, shared by the
 * whole program, so a change affects only texts made afterwards. The readers ignore that mark:
 * `ToFloat` drops commas, so "1,5" reads as 15.
 */
#include "core/ExtendMethods.h"

#include "core/DecimalMark.h"
#include "core/LLog.h"
#include "engine/base/HexColor.h"
#include "engine/text/Utf.h"

#include <charconv>
#include <regex>

namespace cafe {
namespace {

// Blanks around and a sign in front are fine, anything else makes it the default.
template <class T>
T Parse(std::string_view text, T defaultValue) {
    text = ExtendMethods::Trim(text);
    // `from_chars` accepts a minus but no plus, so the plus is removed here. "+-5" keeps its plus
    // and thus becomes the default instead of -5.
    if (text.starts_with('+') && !text.starts_with("+-")) {
        text.remove_prefix(1);
    }
    T number{};
    const char* const end = text.data() + text.size();
    const auto [read, error] = std::from_chars(text.data(), end, number);
    // A number too large for T sets `error`; a leftover such as the "x" in "12x" leaves `read`
    // short of the end.
    return error == std::errc() && read == end ? number : defaultValue;
}

std::string TwoDigits(std::int64_t number) {
    const std::string text = std::to_string(number);
    return text.size() < 2 ? "0" + text : text;
}

char decimalMark = '.';

std::string WithDecimalMark(std::string number) {
    std::ranges::replace(number, '.', decimalMark);
    return number;
}

} // namespace

void ExtendMethods::SetDecimalMark(char mark) {
    decimalMark = mark;
}
char ExtendMethods::DecimalMark() {
    return decimalMark;
}

std::string ExtendMethods::ToDecimal(double number, int places) {
    return WithDecimalMark(Format("{:.{}f}", number, places));
}

std::string_view ExtendMethods::Trim(std::string_view text) {
    constexpr std::string_view kBlanks = " \t\r\n\f\v";
    const std::size_t first = text.find_first_not_of(kBlanks);
    return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
}

int ExtendMethods::ToInt(std::string_view text, int defaultValue) {
    const std::size_t point = text.find('.');
    // "12.9" is cut to 12, and what follows the point isn't checked. "1.2.3" stays whole and fails
    // in `Parse`; ".5" leaves an empty text, which gives the default too.
    const bool hasOnePoint = point != std::string_view::npos && text.find('.', point + 1) == std::string_view::npos;
    return Parse(hasOnePoint ? text.substr(0, point) : text, defaultValue);
}

std::int64_t ExtendMethods::ToLong(std::string_view text, std::int64_t defaultValue) {
    return Parse(text, defaultValue);
}

float ExtendMethods::ToFloat(std::string_view text, float defaultValue) {
    std::string plain(text);
    std::erase(plain, ','); // between thousands
    const float number = Parse(plain, defaultValue);
    // `from_chars` also reads "inf" and "nan" as numbers; neither gets past here.
    return std::isfinite(number) ? number : defaultValue;
}

std::string BigNumTool::GetValue(std::string_view digits) {
    constexpr std::string_view kSuffixes[] = {"K", "M", "B", "T", "Q", "Aa", "Ab", "Ac", "Ad", "Ae"};
    if (digits.find('-') != std::string_view::npos) {
        return "0";
    }
    if (digits.size() < 4) {
        return std::string(digits);
    }
    // Four to six digits give unit 0, seven to nine unit 1, and so on. From 34 digits on there is
    // no suffix left, and the result is empty.
    const std::size_t unit = (digits.size() - 4) / 3;
    if (unit >= std::size(kSuffixes)) {
        return "";
    }
    // One to three digits stand before the point and one behind it, cut and not rounded: "1234567"
    // has unit 1 and shows 1 digit, "1.2M"; "999999" becomes "999.9K".
    const std::size_t shown = digits.size() - 3 * (unit + 1);
    return Format("{}.{}{}", digits.substr(0, shown), digits[shown], kSuffixes[unit]);
}

std::string ExtendMethods::ToBigNumStr(std::int64_t number) {
    return ToBigNumStr(std::to_string(number));
}
std::string ExtendMethods::ToBigNumStr(std::string_view digits) {
    return WithDecimalMark(BigNumTool::GetValue(digits));
}

std::string ExtendMethods::ToMinSecond(std::int64_t second) {
    // Minutes aren't turned into hours: 3725 gives "62:05".
    return TwoDigits(second / 60) + ":" + TwoDigits(second % 60);
}

Color ExtendMethods::ToColor(std::string_view html) {
    // Names go first; what is neither a name nor hex digits ends as a default `Color`.
    if (const std::optional<Color> named = engine::NamedColor(html)) {
        return *named;
    }
    if (html.starts_with('#')) {
        html.remove_prefix(1);
    }
    std::string digits;
    for (const char digit : html) {
        digits.append(html.size() <= 4 ? 2 : 1, digit); // "F80" is short for "FF8800"
    }
    return engine::HexColor(digits).value_or(Color{});
}

std::string ExtendMethods::FilterEmoji(std::string_view text) {
    return engine::utf::WithoutEmoji(text);
}

std::string_view ExtendMethods::SplitLast(std::string_view text, char split) {
    return text.substr(text.rfind(split) + 1); // npos + 1 is the whole text
}
std::string_view ExtendMethods::SubString(std::string_view text, char split) {
    // Without `split` in it, the text comes back whole, as `find` then gives npos.
    return text.substr(0, text.find(split));
}

std::string_view EngineExtensions::GetLastSuffix(std::string_view str, char value) {
    const std::size_t last = str.rfind(value);
    // Unlike `SplitLast`, this gives an empty text when the character doesn't occur.
    return last == std::string_view::npos ? "" : str.substr(last + 1);
}

// `value` is a regular expression, so a literal point must be escaped, and a malformed one throws
// `std::regex_error`. Neighbouring matches leave empty pieces: "a,,b" at "," gives "a", "" and
// "b".
std::vector<std::string> EngineExtensions::Split_Regex(std::string_view target, const std::string& value) {
    const std::regex splits(value);
    std::vector<std::string> pieces;
    const char *rest = target.data(), *const end = rest + target.size();
    for (std::cregex_iterator match(rest, end, splits); match != std::cregex_iterator(); ++match) {
        pieces.emplace_back(rest, (*match)[0].first);
        rest = (*match)[0].second;
    }
    // The text behind the last match, or the entire text when nothing matched; so the result has
    // at least one piece.
    pieces.emplace_back(rest, end);
    return pieces;
}

std::string GameExtends::ToSpriteText(std::string_view resName) {
    if (resName.find("<Sprite=") != std::string_view::npos) {
        LLog::e("", "图文混排重复转换");
    }
    return Format("<Sprite={}/>", resName);
}

// `html` comes without '#', which is added here; `ToHtml` delivers it that way.
std::string GameExtends::SurroundWithRichTextColor(std::string_view text, std::string_view html) {
    return Format("<Color=#{}>{}</Color>", html, text);
}
std::string GameExtends::SurroundWithRichTextColor(std::string_view text, const Color& color) {
    return SurroundWithRichTextColor(text, ToHtml(color));
}

std::string GameExtends::ToHtml(const Color& color) {
    std::string html;
    for (const float part : {color.r, color.g, color.b}) {
        // Clamped first, so that the value fits two hex digits: 0.5 gives 127.5, rounded to 128,
        // written "80". Alpha is left out.
        const auto value = static_cast<unsigned>(std::lround(std::clamp(part, 0.0F, 1.0F) * 255));
        constexpr char kDigits[] = "0123456789ABCDEF";
        html += {kDigits[value >> 4U], kDigits[value & 15U]};
    }
    return html;
}

} // namespace cafe

#pragma once

#include "core/Common.h"

namespace cafe {

// Small operations that every feature needs, by what they work on: texts and numbers here, lists in ExtendLists.h,
// nodes in ExtendScene.h. `ToLanguage` and `ToDayHourMin` are beside the language tables.
namespace ExtendMethods {

// Tables and saves keep numbers as text. What isn't a number reads as the default.
int ToInt(std::string_view text, int defaultValue = 0); // of "12.7" the 12
std::int64_t ToLong(std::string_view text, std::int64_t defaultValue = 0);
float ToFloat(std::string_view text, float defaultValue = 0);

// "1.9K"
std::string ToBigNumStr(std::int64_t number);
std::string ToBigNumStr(std::string_view digits);
std::string ToMinSecond(std::int64_t second); // "01:15"; minutes go on after 59

// "FF1D72", with or without "#", or a name like "red". White when there is nothing to read.
Color ToColor(std::string_view html);
// Without the pictures that players type into names.
std::string FilterEmoji(std::string_view text);

// Without the blanks around it.
std::string_view Trim(std::string_view text);
// What stands behind the last, or before the first such character; all of it when there is none.
std::string_view SplitLast(std::string_view text, char split);
std::string_view SubString(std::string_view text, char split);

} // namespace ExtendMethods

struct BigNumTool {
    // A text of digits in short: cut, never rounded, always with one decimal. Debts show as "0".
    static std::string GetValue(std::string_view digits);
};

// Marks in texts.
namespace GameExtends {

std::string ToSpriteText(std::string_view resName);
std::string SurroundWithRichTextColor(std::string_view text, std::string_view html); // "FF1D72"
std::string SurroundWithRichTextColor(std::string_view text, const Color& color);
std::string ToHtml(const Color& color); // "FF1D72"

} // namespace GameExtends

namespace EngineExtensions {
using ExtendMethods::ToFloat;
using ExtendMethods::ToInt;
using ExtendMethods::ToLong;

// What stands behind the last such character; nothing when there is none.
std::string_view GetLastSuffix(std::string_view str, char value);
// The pieces between the matches of a regular expression. One that is wrong throws.
std::vector<std::string> Split_Regex(std::string_view target, const std::string& value);
} // namespace EngineExtensions

} // namespace cafe

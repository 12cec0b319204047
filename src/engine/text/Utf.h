#pragma once

#include <cstddef>
#include <string>
#include <string_view>

// Texts are UTF-8 everywhere. Lengths that players or saved records know of are counted in UTF-16 units, in which a
// rare character or an emoji counts as two.
namespace engine::utf {

// The character that begins at `at`, which moves behind it. A broken byte gives U+FFFD.
char32_t Next(std::string_view text, std::size_t& at);
void Append(std::string& text, char32_t code);

constexpr std::size_t UnitsOf(char32_t code) {
    return code > 0xFFFF ? 2 : 1;
}
std::size_t CountUnits(std::string_view text);
// The start of a text, of at most so many units; never half a character.
std::string_view Cut(std::string_view text, std::size_t units);

constexpr bool Has(std::u32string_view letters, char32_t code) {
    return letters.find(code) != letters.npos;
}
// Part of a word in any script: a letter, a mark on one, a decimal digit, an underscore or its like.
bool IsWord(char32_t code);
// Pictures, private and unassigned characters: everything from U+10000 up, and U+2702 to U+27B0.
bool IsEmoji(char32_t code);
std::string WithoutEmoji(std::string_view text);

} // namespace engine::utf

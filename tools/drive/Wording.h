#pragma once

#include <string>

// Words that were never meant to reach a player's screen.
namespace drive {

// A text id in place of its text, anywhere in the words, or a place like {0} that wasn't filled.
bool IsBareId(const std::string& words);
// Chinese, while the game speaks another language.
bool IsStrayChinese(const std::string& words);

} // namespace drive

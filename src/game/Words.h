#pragma once

#include "config/LanguageManager.h"

#include <cstdint>

namespace cafe {

// The text of an id in the player's language. What is no id comes back unchanged.
inline std::string Words(std::string_view id) {
    return ExtendMethods::ToLanguage(id);
}

// A number as counters and prices show it: 950, 12.5K, 3.1M.
std::string ShortNumber(std::int64_t number);
// 75 seconds are 01:15.
std::string ShortTime(std::int64_t seconds);

} // namespace cafe

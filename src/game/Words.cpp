/*
 * Turns numbers and times into short texts.
 */
#include "game/Words.h"

#include <cstdio>

namespace cafe {

std::string ShortNumber(std::int64_t number) {
    constexpr const char* kUnits[] = {"K", "M", "B", "T", "Q"};
    if (number < 1000) {
        return std::to_string(number);
    }
    std::size_t unit = 0;
    // Each pass drops three digits and the last division drops three more: 3140000 becomes 3140,
    // then 3.1M. Digits are cut, not rounded, so 1999 gives 1.9K.
    for (; number >= 1000000 && unit + 1 < std::size(kUnits); ++unit) {
        number /= 1000;
    }
    return engine::Format("{}.{}{}", number / 1000, number % 1000 / 100, kUnits[unit]);
}

std::string ShortTime(std::int64_t seconds) {
    // Minutes aren't split into hours: 3600 gives 60:00.
    char text[32];
    std::snprintf(text, sizeof text, "%02lld:%02lld", static_cast<long long>(seconds / 60),
                  static_cast<long long>(seconds % 60));
    return text;
}

} // namespace cafe

/*
 * Writes dates for the player; the month names are one text, split at its spaces, from which
 * tm_mon, counted from 0, picks.
 */
#include "config/Dates.h"

#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"

namespace cafe {

std::string ExtendMethods::ToMonth(const std::tm& day) {
    return EngineExtensions::Split_Regex(ToLanguage("UI_Months"), " ").at(static_cast<std::size_t>(day.tm_mon));
}

std::string ExtendMethods::ToDate(const std::tm& day) {
    return ToLanguage("{0}-{1}-{2}", day.tm_year + 1900, ToMonth(day), day.tm_mday);
}

} // namespace cafe

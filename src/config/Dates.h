#pragma once

#include <ctime>
#include <string>

namespace cafe::ExtendMethods {

// For the player: "2026-12-27", "27 Dec 2026".
std::string ToDate(const std::tm& day);
// "12", "Dec"; the text around it knows which of them is right.
std::string ToMonth(const std::tm& day);

} // namespace cafe::ExtendMethods

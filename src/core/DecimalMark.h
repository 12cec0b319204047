#pragma once

#include "core/Common.h"

namespace cafe::ExtendMethods {

// What parts a number from its fraction, as in "1.2K" or "1,2K". The language says it when it is chosen.
void SetDecimalMark(char mark);
char DecimalMark();

// For the player: "22.00", "22,00".
std::string ToDecimal(double number, int places);

} // namespace cafe::ExtendMethods

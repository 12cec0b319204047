#pragma once

#include <string_view>

namespace cafe {

// The name of a picture for a goal: the thing that it is about where that has one, else one for its action type.
std::string_view GoalPicture(std::string_view actionType, std::string_view id);

} // namespace cafe

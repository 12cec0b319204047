#pragma once

#include <string>
#include <string_view>

namespace cafe {

// The name of a picture for a goal: the thing that it is about where that has one, else one for its action type.
std::string GoalPicture(std::string_view actionType, std::string_view id);

// What the player calls the thing that a goal is about: a part, a series, a game, a city. Empty where the goal's text
// says it already.
std::string GoalName(std::string_view actionType, std::string_view id);

} // namespace cafe

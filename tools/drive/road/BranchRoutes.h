#pragma once

#include "drive/road/Way.h"
#include "engine/scene/Node.h"

namespace drive {

// How he gets about in the branch stores. Each answers his next step, as a line for the driver.

inline constexpr const char* kWait = "step 0.5";

// To something on the map of the cities, on the screen of a city's flagship store, or on the map of its rivals.
std::vector<Stop> OnMap(const std::vector<Stop>& doing);
std::vector<Stop> InStore(int city, const std::vector<Stop>& doing);
std::vector<Stop> AtRivals(int city, const std::vector<Stop>& doing);

// From wherever he is.
std::optional<std::string> Go(const std::vector<Stop>& way);
// To a part of a floor, which may have to be scrolled into sight.
std::optional<std::string> GoToFloor(int city, int floor, const std::string& part, std::vector<Stop> doing);
// None while his finger doesn't reach it.
std::optional<std::string> TapOn(engine::Node& node);

} // namespace drive

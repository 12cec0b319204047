#pragma once

#include "ui/names/GameViewSceneType.h"

#include <optional>
#include <string>
#include <string_view>

namespace drive {

// Places that take hours of play to reach: what scripts need to begin there.
struct Milestones {
    // Makes him a player who has just come that far, and has something to spend. False when there is no such place.
    static bool Reach(std::string_view place);
    // That series, and all before it. False when there is no such series.
    static bool Win(std::string_view series);
    // What he would tap next to be there, from anywhere in the main view; none when he is there. A new place lies
    // behind all places before it.
    static std::optional<std::string> NextStepTo(std::string_view place);
    // The same for one of the three rooms that lie side by side.
    static std::optional<std::string> NextStepToRoom(cafe::GameViewSceneType room);
};

} // namespace drive

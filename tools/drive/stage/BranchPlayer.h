#pragma once

#include "core/Common.h"

#include <optional>
#include <string>

namespace drive {

// A player in the branch stores, for scripts. In a contest he sends whoever comes first.
struct BranchPlayer {
    // Through what lies over their screens. None when nothing does.
    static std::optional<std::string> NextStep();
    // And on to the hall. None when he isn't in the branch stores.
    static std::optional<std::string> NextStepToHall();
};

} // namespace drive

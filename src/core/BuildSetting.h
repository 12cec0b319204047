#pragma once

#include "core/Common.h"

namespace cafe {

// How this copy of the game was built. Developers' copies write more into the log and show their own tools.
class BuildSetting {
public:
    // The build was made with the developer marker, or the environment names it (CAFE_DEVELOPER=1).
    static bool IsDB();
};

} // namespace cafe

#pragma once

#include "core/Singleton.h"

namespace cafe {

// Whether the player is led at all. The program switches it on, and scripts may switch it off: then every tutorial
// counts as seen, and no hint comes.
struct GuideSwitch final : Singleton<GuideSwitch> {
    static constexpr bool kOutlivesGame = true;

    bool isOn = false;
};

} // namespace cafe

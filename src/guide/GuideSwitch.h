#pragma once

#include "core/Singleton.h"

namespace cafe {

// Whether the player is led at all. When it is off, every tutorial counts as seen, and no hint comes.
struct GuideSwitch final : Singleton<GuideSwitch> {
    static constexpr bool kOutlivesGame = true;

    bool isOn = true;
};

} // namespace cafe

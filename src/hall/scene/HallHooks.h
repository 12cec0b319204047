#pragma once

#include "core/Singleton.h"
#include "engine/time/Routine.h"
#include "hall/scene/IUseableDec.h"

#include <functional>

namespace cafe {

// What the hall has to know of features that stand above it. Each fills in its own answer; without one it is no.
class HallHooks final : public Singleton<HallHooks> {
public:
    std::function<bool()> isFullRubbishCount; // nobody sweeps any more
    std::function<bool()> isBegInScene;       // a vagrant is in the hall
    std::function<bool()> isMiniGameRun;      // a game of the VIP room covers everything
    // Drives a guest out who can't stand the smell; ends when he is on his way.
    std::function<engine::Routine(DecUserRef)> outBecauseBeg;

    static bool Ask(const std::function<bool()>& question) { return question && question(); }
};

} // namespace cafe

#pragma once

#include "core/Singleton.h"

#include <functional>

namespace cafe {

// What screens have to know of features that stand above them. Each feature fills in its own answer; without one the
// answer is no.
class ScreenHooks final : public Singleton<ScreenHooks> {
public:
    std::function<bool()> isGuiding;       // a tutorial is playing
    std::function<void()> hideHandTip;     // its hand stops tapping: the player has done something else
    std::function<bool()> isSubbranchOpen; // a screen of the branch stores is on show

    static bool IsGuiding() { return Ask(Instance().isGuiding); }
    static bool IsSubbranchOpen() { return Ask(Instance().isSubbranchOpen); }
    static void HideHandTip() {
        if (Instance().hideHandTip) {
            Instance().hideHandTip();
        }
    }

private:
    static bool Ask(const std::function<bool()>& question) { return question && question(); }
};

} // namespace cafe

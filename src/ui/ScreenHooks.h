#pragma once

#include "core/Singleton.h"

#include <cstdint>
#include <functional>

namespace cafe {

// What screens have to know of features that stand above them. Each feature fills in its own answer; without one the
// answer is no.
class ScreenHooks final : public Singleton<ScreenHooks> {
public:
    std::function<bool()> isGuiding;       // a tutorial is playing
    std::function<void()> hideHandTip;     // its hand stops tapping: the player has done something else
    std::function<bool()> isSubbranchOpen; // a screen of the branch stores is on show
    std::function<bool()> isESportsUnlocked, isVipRoomUnlocked; // the player has them
    std::function<void(bool isTop)> liftCurrencies; // coins and members are shown in front of a pop, or no longer
    std::function<std::int64_t()> menuHintTime;     // when a hint last pointed at the menu, in unix seconds

    static bool IsGuiding() { return Ask(Instance().isGuiding); }
    static bool IsSubbranchOpen() { return Ask(Instance().isSubbranchOpen); }
    static bool IsESportsUnlocked() { return Ask(Instance().isESportsUnlocked); }
    static bool IsVipRoomUnlocked() { return Ask(Instance().isVipRoomUnlocked); }
    static void LiftCurrencies(bool isTop) {
        if (Instance().liftCurrencies) {
            Instance().liftCurrencies(isTop);
        }
    }
    static void HideHandTip() {
        if (Instance().hideHandTip) {
            Instance().hideHandTip();
        }
    }

private:
    static bool Ask(const std::function<bool()>& question) { return question && question(); }
};

} // namespace cafe

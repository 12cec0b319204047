#pragma once

#include "core/Singleton.h"

#include <functional>

namespace cafe {

// What the main view and the hall's money have to know of features that stand above them. Each fills in its own answer;
// without one nothing is done, and nothing waits.
class EconomyHooks final : public Singleton<EconomyHooks> {
public:
    std::function<void()> startFirstGuide;    // shows a new player his hall, unless he knows it already
    std::function<bool()> isFirstGuideOver;   // he has seen it to the end
    std::function<void()> restartHints;       // the hand that helps along waits anew
    std::function<void()> onPickUpDrop;       // the player needs no hint for that any more
    std::function<bool()> isPlayingMatch;     // a match covers the hall
    std::function<void()> checkStaffEnable;   // everybody who is hired comes into the hall
    std::function<void(bool isOn)> staffWork; // their skills go on, or rest

    template <class... Args>
    static void Tell(const std::function<void(Args...)>& whom, std::type_identity_t<Args>... args) {
        if (whom) {
            whom(args...);
        }
    }
    static bool IsFirstGuideOver() { return !Instance().isFirstGuideOver || Instance().isFirstGuideOver(); }
    static bool IsPlayingMatch() { return Instance().isPlayingMatch && Instance().isPlayingMatch(); }
};

} // namespace cafe

#pragma once

#include "core/MonoSingleton.h"
#include "guide/GuideHandTips.h"

namespace cafe {

// Leads the player through the game. It has no lessons yet, so it never plays one; its hand already points at things.
class GuideManager final : public MonoSingleton<GuideManager> {
public:
    // It lies in the screens' root, which stays: what it knows of a game it drops at TearDown, and it listens anew.
    static constexpr bool kOutlivesGame = true;

    // A lesson is playing.
    bool IsGuiding() const { return false; }

    // Null before the screens' root is there.
    GuideHandTips* HandTips() const { return m_HandTips.Get(); }

private:
    Ref<GuideHandTips> m_HandTips;

    FIELDS(GuideManager, BaseMonoClass, m_HandTips)
};

} // namespace cafe

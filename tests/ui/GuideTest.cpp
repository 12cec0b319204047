/*
 * Checks the hand that shows the player where to tap: how long it stays for a given number of
 * taps, and that the screens' hook can send it away.
 */
#include "ScreensWorld.h"

#include "engine/draw/Image.h"
#include "ui/ScreenHooks.h"
#include "ui/guide/GuideManager.h"

namespace cafe {
namespace {

struct GuideTest : ScreensWorld {
    bool IsHandSeen() {
        const auto* const hand = GuideManager::Instance().HandTips()->GetNode().GetBelow<engine::Image>();
        // The hand fades, so its opacity decides and not whether it is active.
        return hand->GetColor().a > 0.5F;
    }
};

TEST_F(GuideTest, TheHandTapsAsOftenAsAskedAndGoesWhenThePlayerDoesSomethingElse) {
    EXPECT_FALSE(ScreenHooks::IsGuiding());
    GuideHandTips& hand = *GuideManager::Instance().HandTips();
    Frames(6);
    EXPECT_FALSE(IsHandSeen());
    hand.ShowHandTipClick({1, 2}, 2);
    Frames(108);
    EXPECT_TRUE(IsHandSeen());
    Frames(30);
    EXPECT_FALSE(IsHandSeen());
    // A count of 0 means without end: the hand is still there 600 frames later.
    hand.ShowHandTipClick({0, 0}, 0);
    Frames(600);
    EXPECT_TRUE(IsHandSeen());
    ScreenHooks::HideHandTip();
    Frames(18);
    EXPECT_FALSE(IsHandSeen());
}

} // namespace
} // namespace cafe

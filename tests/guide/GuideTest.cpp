/*
 * Runs the guide's tapping hand through whole frames and looks at how solid its image is, once for
 * a hand that has done its taps, once for one hidden on request, and once for one whose game is
 * torn down.
 */
#include "../ui/ScreensWorld.h"

#include "api/Guide.h"
#include "engine/draw/Image.h"
#include "guide/GuideManager.h"
#include "startup/Moments.h"

namespace cafe {
namespace {

struct GuideTest : ScreensWorld {
    bool IsHandSeen() {
        const auto* const hand = GuideManager::Instance().HandTips()->GetNode().GetBelow<engine::Image>();
        return hand->GetColor().a > 0.5F;
    }
};

TEST_F(GuideTest, TheHandTapsAsOftenAsAskedAndGoesWhenThePlayerDoesSomethingElse) {
    EXPECT_FALSE(api::Guide::Get().IsGuiding());
    GuideHandTips& hand = *GuideManager::Instance().HandTips();
    Frames(6);
    EXPECT_FALSE(IsHandSeen());
    hand.ShowHandTipClick({1, 2}, 2);
    // Two taps still show after 108 frames and are over by 138.
    Frames(108);
    EXPECT_TRUE(IsHandSeen());
    Frames(30);
    EXPECT_FALSE(IsHandSeen());
    // Zero taps sets no end: ten times 60 frames later the hand is still there.
    hand.ShowHandTipClick({0, 0}, 0);
    Frames(600);
    EXPECT_TRUE(IsHandSeen());
    api::Guide::Get().HideHandTip();
    Frames(18);
    EXPECT_FALSE(IsHandSeen());
}

TEST_F(GuideTest, TheHandGoesWithItsGame) {
    GuideManager::Instance().HandTips()->ShowHandTipClick({0, 0}, 0);
    Frames(60);
    ASSERT_TRUE(IsHandSeen());
    Moments::Tell(Moment::TearDown);
    Frames(18);
    EXPECT_FALSE(IsHandSeen());
}

} // namespace
} // namespace cafe

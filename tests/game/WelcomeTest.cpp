/*
 * Runs the welcome animation under a bare parent node and checks that its callback is called once,
 * when the animation is over, or at once when it can't be made.
 */
#include "StartWorld.h"

#include "mainview/OtherFactory.h"
#include "mainview/WelcomeAnim.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/SLTools.h"

namespace cafe {
namespace {

class WelcomeTest : public StartWorld {};

TEST_F(WelcomeTest, TheWelcomeShowsTwoDaysAndNobodyWaitsForOneThatIsMissing) {
    SLTools::Init();
    DailyHall& diary = GameDataManager::Record<DailyUserData>()._DailyHall;
    // Cleared first, so that the check below proves that CreateWelCome sets it.
    diary.hasShowWelcomeToday = false;
    const Callback<> over([] { startSteps.emplace_back("over"); });
    OtherFactory factory;
    for (const char* const bundle : {"global", "kit"}) {
        engine::Bundles::Get().LoadNow(bundle);
    }
    engine::Node& parent = engine::Node::Make("Parent");
    factory.CreateWelCome(&parent, 1, over);
    Frames(3);
    const auto* const welcome = parent.GetBelow<WelcomeAnim>();
    ASSERT_NE(welcome, nullptr);
    std::vector<std::string> days;
    for (const engine::Text* const text : parent.GetAllBelow<engine::Text>()) {
        days.push_back(text->GetText());
    }
    // Day 1 is shown together with the day before it, so the texts name days 0 and 1, in this
    // order.
    EXPECT_EQ(days, (std::vector<std::string>{"营业\n第0天", "营业\n第1天"}));
    EXPECT_TRUE(diary.hasShowWelcomeToday);
    // Three frames in, the texts are there but the callback must not have come yet.
    EXPECT_EQ(TakeSteps(), std::vector<std::string>{});
    Frames(250);
    EXPECT_EQ(TakeSteps(), std::vector<std::string>{"over"});
    EXPECT_EQ(parent.ChildCount(), 0U);

    // Puts an empty map in place of the template, so the animation can't be made. No frame passes
    // before the next check: the callback has to come within the call itself, or whoever waits for
    // it would wait for ever.
    engine::Templates::Get().Add("WelcomeAnim", engine::Doc::MakeMap({}));
    factory.CreateWelCome(&parent, 2, over);
    EXPECT_EQ(TakeSteps(), std::vector<std::string>{"over"});
    EXPECT_TRUE(Logged("预制体加载失败"));
}

} // namespace
} // namespace cafe

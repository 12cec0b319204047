/*
 * Checks widgets that turn numbers into a text and a filled bar: a countdown, a counter and a
 * label that asks a function for its seconds. The tests set values, let time pass with Wait where
 * it matters, and read the nodes back.
 */
#include "WidgetWorld.h"

#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/UIProgressBar.h"
#include "ui/widgets/UITimerTraceInfo.h"

namespace cafe {
namespace {

using BarTest = WidgetWorld;

TEST_F(BarTest, CountsTheTimeDownAndHidesAtItsEnd) {
    auto& bar = Show<ProgressBar>("CountdownBar");
    const std::int64_t now = GetServerTime::Now();
    GetServerTime::Instance().SetKnown(false);
    bar.SetCountdownTime(now + 90, 360);
    EXPECT_EQ(TextOf(bar.GetNode(), "Label"), "");

    GetServerTime::Instance().SetKnown(true);
    // 90 of 360 seconds are left, so the bar stands at 90 / 360 = 0.25.
    bar.SetCountdownTime(now + 90, 360);
    EXPECT_EQ(TextOf(bar.GetNode(), "Label"), "01:30");
    EXPECT_NEAR(bar.Value(), 0.25F, 0.003F);
    const float before = bar.Value();
    Wait(0.5);
    EXPECT_LT(bar.Value(), before); // between the seconds, too
    Wait(90);
    EXPECT_FALSE(bar.GetNode().IsActive());
    bar.SetCountdownTime(GetServerTime::Now() + 5, 10); // used again
    EXPECT_TRUE(bar.GetNode().IsActive());
}

TEST_F(BarTest, ShowsAPartOfANumber) {
    struct Case {
        float cur, max;
        std::string text;
        float part;
    };
    // The text cuts 7.9 to 7 while the bar keeps 0.79. The bar stays within 0 and 1, and a maximum
    // of 0 gives an empty bar.
    const Case cases[] = {{7.9F, 10, "7/10", 0.79F}, {12, 10, "12/10", 1}, {3, 0, "3/0", 0}, {-1, 10, "-1/10", 0}};
    auto& bar = Show<UIProgressBar>("CounterBar");
    for (const Case& each : cases) {
        SCOPED_TRACE(each.text);
        bar.SetProgress(each.cur, each.max);
        EXPECT_EQ(TextOf(bar.GetNode(), "Label"), each.text);
        EXPECT_FLOAT_EQ(bar.GetNode().Get<engine::FillBar>()->Value(), each.part);
    }
    bar.SetText = [](float cur, float) { return Format("{}!", cur); };
    // SetProgress2 limits the number itself, so the text gets 10 and not 12.
    bar.SetProgress2(12, 10);
    EXPECT_EQ(TextOf(bar.GetNode(), "Label"), "10!");
}

TEST_F(BarTest, LabelsFollowTheirSeconds) {
    float left = 0;
    auto& label = Show<UITimerTraceInfo>("CountdownLabel");
    const engine::Node& node = label.GetNode();
    label.Init([&] { return left; }, "剩余 {0}");
    // 125.7 is cut to 125 seconds, 2 * 60 + 5. Minutes run on past 59, and less than a second
    // counts as none.
    const std::pair<float, const char*> cases[] = {{125.7F, "剩余 02:05"}, {7200, "剩余 120:00"}, {0.4F, ""}, {-3, ""}};
    for (const auto& [seconds, text] : cases) {
        left = seconds;
        label.ForceUpdate();
        EXPECT_EQ(TextOf(node, "Time"), text); // none: hidden
        EXPECT_EQ(node.Find("Clock")->IsActive(), *text != '\0');
    }
    // No ForceUpdate this time: the label must ask again by itself.
    left = 60;
    Wait(1.1);
    EXPECT_EQ(TextOf(node, "Time"), "剩余 01:00");
}

} // namespace
} // namespace cafe

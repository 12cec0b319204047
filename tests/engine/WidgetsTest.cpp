/*
 * Checks buttons, tabs, bars and sets of looks as templates make them. A test describes a widget
 * in JSON, lets the world show it, then taps it or changes it directly and reads the result from
 * the nodes. Clicks of all buttons in a test go into one counter, so a tap that reaches the wrong
 * button shows up as well. Taps on widgets that have just appeared need a wait of some frames, or
 * they would be spared as the second half of a double tap.
 */
#include "ScreenWorld.h"

#include "engine/draw/Image.h"
#include "engine/ui/Alternatives.h"
#include "engine/ui/FillBar.h"
#include "engine/ui/Toggle.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct WidgetsTest : testing::Test {
    ScreenWorld world;
    int clicks = 0;

    Button& MakeButton(const char* description) {
        auto& button = *world.Show(description).Get<Button>();
        button.onClick.Add(&button, [this] { ++clicks; });
        return button;
    }
};

TEST_F(WidgetsTest, AButtonShrinksWhileItIsHeldAndReturns) {
    Button& button = MakeButton(R"({"size": [100, 60], "scale": 2, "Button": {}})");
    Node& node = button.GetNode();
    // At scale 2 the button reaches 100 units to each side. Held, it shrinks to 1.9 and reaches
    // only 95, so the finger at 99 is then outside what is drawn and the click must count all the
    // same.
    const Vec2 edge{99, 0};
    world.input.PutDown(world.ToScreen(edge));
    world.Frames(10);
    EXPECT_TRUE(button.IsDown());
    EXPECT_NEAR(node.Scale().x, 1.9, 1e-5);
    world.input.PutUp(world.ToScreen(edge));
    world.Frames(10);
    EXPECT_EQ(clicks, 1) << "it doesn't shrink away from the finger";
    EXPECT_EQ(node.Scale().x, 2);

    world.input.PutDown(world.ToScreen({0, 0}));
    world.Frames(20);
    node.SetActive(false);
    // No frame has run since the button was hidden, so hiding itself must bring the scale back, or
    // the button would return too small.
    EXPECT_EQ(node.Scale().x, 2) << "hidden while it was held";
    node.SetActive(true);
    world.input.PutUp(world.ToScreen({0, 0}));
    world.Frame();
    EXPECT_FALSE(button.IsDown());
}

TEST_F(WidgetsTest, ADisabledButtonIsGreyAndStillCovers) {
    Button& behind = MakeButton(R"({"size": [100, 60], "Button": {}})");
    Button& button = MakeButton(R"({"size": [100, 60], "color": "#ffffff", "Button": {"interactable": false}})");
    const auto* const image = button.GetNode().Get<Image>();
    EXPECT_LT(image->GetColor().r, 1);
    world.Tap({0, 0});
    // Both buttons share the counter, so 0 means that the disabled one neither clicks nor lets the
    // tap through to the one behind.
    EXPECT_EQ(clicks, 0);
    button.SetInteractable(true);
    EXPECT_EQ(image->GetColor().r, 1);
    world.Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    button.GetNode().SetActive(false);
    world.Frames(30); // or it would be a double tap
    world.Tap({0, 0});
    EXPECT_EQ(clicks, 2);
    EXPECT_TRUE(behind.IsLive());
}

TEST_F(WidgetsTest, AButtonMayEndInItsOwnClick) {
    std::string sounds;
    world.touch.onSound.Add([&](const std::string& name) { sounds += name; });
    for (const bool atOnce : {false, true}) {
        Button& button = MakeButton(R"({"size": [100, 60], "Button": {"sound": "Click"}})");
        // Added beside the listener that counts. With DestroyNow the button vanishes while its own
        // click is still being told, so whoever tells it must not touch the button afterwards.
        button.onClick.Add(&button,
                           [&button, atOnce] { atOnce ? button.GetNode().DestroyNow() : button.GetNode().Destroy(); });
        world.Tap({0, 0});
        // Finds nothing any more. A button that survived its first tap would raise the count above
        // 2.
        world.Tap({0, 0});
        world.Frames(30); // or the next button would have come with a double tap
    }
    EXPECT_EQ(clicks, 2);
    // One sound for each button, even for the one that was gone before its click was over.
    EXPECT_EQ(sounds, "ClickClick");
    EXPECT_EQ(world.canvas->ChildCount(), 0U);
}

TEST_F(WidgetsTest, ExactlyOneTabIsOn) {
    // A pattern for Format: doubled braces stand for single ones, and the two {} left take
    // allowNone and the state of B.
    constexpr const char* kTabs = R"({{"ToggleGroup": {{"allowNone": {}}}, "children": {{
        "A": {{"at": [-60, 0], "size": [50, 50], "Toggle": {{"isOn": false}}, "children": {{"On": null, "Off": null}}}},
        "B": {{"at": [0, 0], "size": [50, 50], "Toggle": {{"isOn": {}}}}},
        "C": {{"at": [60, 0], "size": [50, 50], "Toggle": {{}}}}}}}})";
    const struct {
        bool allowNone, isBOn;
        const char* taps;
        const char* states; // which are on, at first and after each tap
        const char* heard;
    } cases[] = {
        {false, false, "CCA", "A C C A", "A+ A- C+ C- A+ "},
        {false, true, "BC", "B B C", "B- C+ "},
        {true, false, "AAB", "- A - B", "A+ A- B+ "},
    };
    for (const auto& c : cases) {
        Node& tabs = world.Show(Format(kTabs, c.allowNone ? "true" : "false", c.isBOn ? "true" : "false"));
        std::string heard, states;
        for (const auto& child : tabs.Children()) {
            auto& toggle = *child->Get<Toggle>();
            // Added before the first frame, so that what the group changes by itself is heard too.
            toggle.onChanged.Add(&toggle, [&](bool on) { heard += toggle.GetNode().Name() + (on ? "+ " : "- "); });
        }
        const auto write = [&] {
            std::string on;
            for (const auto& child : tabs.Children()) {
                // Collects every tab that is on, so two at once would show up as a pair such as
                // AB.
                on += child->Get<Toggle>()->IsOn() ? child->Name() : "";
            }
            states += (states.empty() ? "" : " ") + (on.empty() ? "-" : on);
        };
        world.Frame();
        write();
        // The cases follow without a long wait, so each starts with a tap at another tab than the
        // one tapped last before. At the same place the new tabs could be spared as by a double
        // tap.
        for (const char* tap = c.taps; *tap != 0; ++tap) {
            world.Tap(*tabs.Find({tap, 1}));
            write();
        }
        EXPECT_EQ(states, c.states);
        EXPECT_EQ(heard, c.heard);
        // The last letter of states is the tab that is on at the end. The children On and Off of A
        // have to follow it.
        EXPECT_EQ(tabs.Find("A/On")->IsActive(), states.back() == 'A');
        EXPECT_EQ(tabs.Find("A/Off")->IsActive(), states.back() != 'A');
        tabs.DestroyNow();
    }
}

TEST_F(WidgetsTest, ABarFillsItsRoom) {
    Node& node = world.Show(R"({"size": [206, 20], "FillBar": {"value": 0.5},
        "children": {"Fill": {"color": "#3fc380", "anchor": "stretch", "margins": [3, 3, 3, 3]}}})");
    auto& bar = *node.Get<FillBar>();
    const Node& fill = *node.Child(0);
    // A world unit is 100 units of the canvas, hence the factor.
    const auto width = [&] { return std::lround(fill.WorldRect().width * 100); };
    // The margins leave 206 - 6 = 200 units, and a value of 0.5 fills half of them.
    EXPECT_EQ(width(), 100);
    EXPECT_NEAR(fill.WorldRect().x, node.WorldRect().x + 0.03, 1e-5);
    bar.SetValue(7);
    // Values are held between 0 and 1, so 7 fills the whole room and -1 below none of it.
    EXPECT_EQ(width(), 200);
    node.SetWidth(106);
    // The value is still 1 and the room now 106 - 6 = 100. The filling follows the node without
    // another SetValue.
    EXPECT_EQ(width(), 100);
    bar.SetValue(-1);
    EXPECT_EQ(width(), 0);
}

TEST_F(WidgetsTest, OneOfSeveralLooksIsShown) {
    Node& node = world.Show(R"({"Alternatives": {}, "children": {"Locked": {}, "Open": {}, "Full": {}}})");
    auto& looks = *node.Get<Alternatives>();
    // Strings together the names of all children in view, so that two shown at once would be
    // noticed.
    const auto shown = [&] {
        std::string names;
        for (const auto& child : node.Children()) {
            names += child->IsActive() ? child->Name() : "";
        }
        return names;
    };
    EXPECT_EQ(shown(), "Locked");
    looks.Show("Full");
    EXPECT_EQ(shown(), "Full");
    looks.Show(1);
    EXPECT_EQ(shown(), "Open");
    // A name or number that no child has leaves the look as it is.
    looks.Show("Nothing");
    looks.Show(9);
    EXPECT_EQ(shown(), "Open");
}

} // namespace
} // namespace engine

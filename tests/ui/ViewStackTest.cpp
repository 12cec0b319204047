/*
 * Checks which screens are on show, in what order, and what closes them. A pop waits until the one
 * before it has closed, while stacked pops and windows are laid over it at once, and the dark
 * ground moves to just behind the front one. Shown spells this from back to front, so "A|S" is A,
 * the ground, then S.
 */
#include "WidgetWorld.h"

#include "core/CoroutineManager.h"
#include "ui/names/PopName.h"
#include "ui/widgets/ViewController.h"

namespace cafe {
namespace {

class ViewStackTest : public WidgetWorld {
protected:
    engine::Node& Screen(const char* name) {
        engine::Node& screen = engine::Templates::Get().Make("SmallPopFrame");
        screen.SetName(name);
        return screen;
    }
    ViewBaseController& AddPop(const char* name) {
        engine::Node& screen = Screen(name);
        ViewBaseController& view = ViewController::AddPop(screen, screen.FindDeep("Close")->Get<engine::Button>());
        // The listener keeps the bare pointer, so the name has to outlive the view; the tests pass
        // literals.
        view.onClose.Add(this_, [this, name] { closed_ += Format("{} ", name); });
        return view;
    }
    // From back to front, with the dark ground as a stroke.
    std::string Shown() {
        // 0.3 seconds are 18 frames, enough for a screen to finish popping up or leaving.
        Wait(0.3);
        std::string shown;
        for (const auto& node : UIManager::PopParent()->Children()) {
            if (node->IsActive() && !node->IsGone()) {
                // Each screen sits in a node of its own on the layer, so its name is read from the
                // first child.
                shown += node->Name() == "[ViewMask]" ? "|" : node->Child(0)->Name();
            }
        }
        return shown;
    }
    void TapBeside() { Tap({0, 500}); }

    std::string closed_;

private:
    struct Owner final : Object {
    } owner_;

protected:
    Object* this_ = &owner_;
};

TEST_F(ViewStackTest, PopsWaitOthersDont) {
    // The Ref turns false once its view is destroyed; the checks on stacked below rely on that.
    const Ref<ViewBaseController> a = AddPop("A");
    AddPop("B");
    CoroutineManager::Instance().RemoveAll(); // as a new start of the game does
    EXPECT_EQ(Shown(), "|A");
    const Ref<ViewBaseController> stacked = ViewController::AddStackPop(Screen("S"));
    EXPECT_EQ(Shown(), "A|S");
    EXPECT_FALSE(IsHallFree());
    // A tap on the ground closes a stacked pop, but neither a plain pop nor a window, as the next
    // taps show.
    TapBeside();
    EXPECT_EQ(Shown(), "|A");
    EXPECT_FALSE(stacked);
    TapBeside();
    EXPECT_EQ(Shown(), "|A");
    const Ref<ViewBaseController> window = ViewController::AddWindow(Screen("W"));
    TapBeside();
    EXPECT_EQ(Shown(), "A|W");
    window->Close();
    Frames(1);
    // B has waited all the time and comes up only now that A is closed.
    Tap(*a->Content()->FindDeep("Close"));
    EXPECT_EQ(Shown(), "|B");
    EXPECT_EQ(closed_, "A ");
    ViewController::Instance().GetTop()->Close();
    EXPECT_EQ(Shown(), "");
    EXPECT_TRUE(IsHallFree());
}

TEST_F(ViewStackTest, APopCoversThem) {
    Add("Pop_Bag", "PopFrame", "TestPop");
    const Ref<ViewBaseController> stacked = ViewController::AddStackPop(Screen("S"));
    Wait(0.3);
    // Two rounds, so that a pop opened again covers the stacked screen as well as the first time.
    for (int time = 0; time < 2; ++time) {
        PopManager::Instance().Open(PopName::Pop_Bag);
        Wait(0.3);
        TapBeside();
        Tap(*stacked->Content()->FindDeep("Close"));
        ASSERT_TRUE(stacked);
        PopManager::Instance().Close(PopName::Pop_Bag);
        Wait(0.3);
    }
    TapBeside();
    EXPECT_FALSE(stacked);
}

// A tap would count, but the screen stay.
TEST_F(ViewStackTest, NothingCanBeTappedBeforeItCanClose) {
    engine::Node& screen = Screen("A");
    int taps = 0;
    auto& close = *screen.FindDeep("Close")->Get<engine::Button>();
    close.onClick.Add(this_, [&taps] { ++taps; });
    const Ref<ViewBaseController> view = ViewController::AddStackPop(screen, &close);
    // Two frames in, the screen is still popping up.
    Frames(2);
    Tap(close.GetNode());
    EXPECT_EQ(taps, 0);
    Wait(0.5);
    Tap(close.GetNode());
    EXPECT_EQ(taps, 1);
    EXPECT_FALSE(view);
}

TEST_F(ViewStackTest, NeverBlocksTheScreen) {
    struct Case {
        const char* what;
        std::function<void(ViewBaseController&)> end;
        const char* shown;
    };
    // Close is ignored while a screen pops up, so A stays in the first case and is removed by the
    // Clear after it.
    const Case cases[] = {
        {"closed while it pops up", [](auto& view) { view.Close(); }, "|A"},
        {"destroyed with its screen", [](auto& view) { view.Content()->DestroyNow(); }, ""},
        {"a new start of the game", [](auto&) { ViewController::Instance().Clear(); }, ""},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        ViewBaseController& view = AddPop("A");
        Frames(2);
        each.end(view);
        EXPECT_EQ(Shown(), each.shown);
        ViewController::Instance().Clear();
        Frames(1);
        EXPECT_TRUE(IsHallFree());
    }
    // None of these ways counts as closing: a refused Close, a destroyed screen and a cleared
    // stack all leave onClose silent.
    EXPECT_EQ(closed_, "");
}

} // namespace
} // namespace cafe

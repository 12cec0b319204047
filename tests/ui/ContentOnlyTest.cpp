/*
 * Checks the window, the pop and the stacked pop that show nothing but a node handed to them. A
 * table gives each its own way to open and close, and one loop takes them through the same steps:
 * show a thing, put a second in its place, close, and look for leftovers.
 */
#include "ScreensWorld.h"

#include "ui/names/WindowName.h"
#include "ui/pages/ContentOnlyScreens.h"

namespace cafe {
namespace {

class ContentOnlyTest : public ScreensWorld {
protected:
    static engine::Button& Content(const char* name) {
        engine::Button& content = *UIManager::AddButton(&engine::Node::Make(name, UIManager::WindowParent()));
        // Reaches 100 units from its middle, so the tap at 300 that closes the stacked pop lands
        // beside it.
        content.GetNode().SetSize({200, 200});
        return content;
    }
};

// Nothing stays behind, neither the content nor an empty screen that would block the hall.
TEST_F(ContentOnlyTest, HoldsOneThingAndEndsWithIt) {
    using engine::Button;
    struct Case {
        const char* what;
        std::function<GameBase*(Button& content)> show;
        std::function<void(Button& content)> close;
    };
    const Case cases[] = {
        {"window", [](Button& content) { return Window_ContentOnly::Get(content.GetNode()); },
         [](Button&) { WindowManager::Instance().Close(WindowName::Window_ContentOnly); }},
        {"pop", [](Button& content) { return Pop_ContentOnly::Get(content.GetNode(), &content); },
         [this](Button& content) { Tap(content.GetNode()); }},
        {"stacked pop", [](Button& content) { return StackPop_ContentOnly::Get(content.GetNode()); },
         [this](Button&) { Tap(Vec2(0, 300)); }},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        // These references turn false once their button is destroyed, which is how the test sees
        // that a content is gone.
        const Ref<Button> first = Content("First"), second = Content("Second");
        const engine::Node& screen = each.show(*first)->GetNode();
        Frames(20);
        ASSERT_TRUE(first && first->GetNode().IsActive() && first->GetNode().IsBelow(screen));
        // The second content takes over the same screen, and the first must be destroyed with
        // that, not just hidden.
        each.show(*second);
        Frames(20);
        EXPECT_FALSE(first);
        ASSERT_TRUE(second && second->GetNode().IsActive());
        each.close(*second);
        Frames(20);
        EXPECT_FALSE(second);
        // The closed screen is switched off but not destroyed, so it can still be asked.
        EXPECT_FALSE(screen.IsActive());
        EXPECT_TRUE(IsHallFree());
    }
}

} // namespace
} // namespace cafe

/*
 * Checks buttons from the finger to the price tag: when they report down, up and click, how they
 * move by themselves, how a coroutine waits for them, and how they show what a thing costs.
 * Touches go through the engine's input and take effect as frames pass, so the tests count frames
 * or wait before they look. The price tests set the player's gold first and then compare the texts
 * and the ground picture with it.
 */
#include "WidgetWorld.h"

#include "engine/draw/Image.h"
#include "engine/draw/Sprite.h"
#include "ui/ScenesNavigation.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {
namespace {

class Floor final : public BaseSceneNode {
public:
    GameViewSceneType ViewType() const override { return GameViewSceneType::Hall; }
};

class ButtonTest : public WidgetWorld {
protected:
    // What the button tells, each with the frame in which it comes, while a finger is down for so many frames.
    std::string Press(UIButton& button, std::initializer_list<int> holds) {
        std::string heard;
        int frame = 0;
        const auto hear = [&](const char* what) {
            // The frame is taken by reference, so each word carries the number of the frame in
            // which it is heard, not the one in which it was hooked up.
            return Callback<>([&heard, &frame, what] { heard += Format("{}{} ", what, frame); });
        };
        // Callbacks of an earlier Press refer to that call's own variables, which are gone by now.
        button.onDown.Clear();
        button.onUp.Clear();
        button.onClick.Clear();
        button.onDown.Add(hear("down"));
        button.onUp.Add(hear("up"));
        button.onClick.Add(hear("click"));
        // Input takes places on the screen, so the middle of the button has to go through the
        // camera.
        const Vec2 place = engine::Camera::Main().ToScreen(button.GetNode().WorldRect().Center());
        for (const int hold : holds) {
            engine::Input::Get().PutDown(place);
            for (int i = 0; i < hold; ++i, ++frame) {
                Frames(1);
            }
            engine::Input::Get().PutUp(place);
            Frames(1), ++frame;
        }
        // Runs on to frame 60 so that a late up is still heard and the button is back at its full
        // size.
        for (; frame < 60; ++frame) {
            Frames(1);
        }
        return heard;
    }
};

TEST_F(ButtonTest, TellsOfFingersWhenItHasMoved) {
    struct Case {
        const char* what;
        std::initializer_list<int> holds;
        std::string heard;
    };
    // The button needs 6 frames to go down. Held for 20, it tells of that at 6, clicks when the
    // finger leaves at 20 and is up at 26. A tap of 2 frames is too short for the way down, so
    // down and click come together at 2 and up follows at 8. With a second tap in frame 3 the
    // first up is never told: the finger leaves at 4, and one up comes at 8.
    const Case cases[] = {
        {"held", {20}, "down6 click20 up26 "},
        {"tapped", {2}, "down2 click2 up8 "},
        {"tapped again while it comes up", {2, 1}, "down2 click2 down4 click4 up8 "},
    };
    auto& button = Show<UIButton>("GoButton");
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        EXPECT_EQ(Press(button, each.holds), each.heard);
        EXPECT_EQ(button.TweenNode().Scale(), Vec3(1, 1, 1));
    }
    // A disabled button stays silent about down and up but still passes the click on.
    button.SetInteractable(false);
    EXPECT_EQ(Press(button, {10}), "click10 "); // so that it can say what is missing
}

TEST_F(ButtonTest, MovesByItselfAndComesToRest) {
    using engine::Doc;
    for (const char* const effect : {"Breath", "ShakeRotate"}) {
        SCOPED_TRACE(effect);
        Add(effect, "GoButton", "UIButton", {{"StandbyEffect", Doc::MakeText(effect)}});
        auto& button = Show<UIButton>(effect);
        const engine::Node& node = button.TweenNode();
        const auto isAtRest = [&] { return node.Scale() == Vec3(1, 1, 1) && node.Rotation() == 0; };
        Wait(0.2);
        EXPECT_FALSE(isAtRest());
        // Hiding must put the node back to rest at once, without waiting for another frame.
        button.GetNode().SetActive(false);
        EXPECT_TRUE(isAtRest());
        button.GetNode().SetActive(true);
        Wait(0.12);
        button.Pressed(); // in the middle of a movement
        Wait(0.3);
        // The press wins over the standby effect: the node settles at the pressed size without any
        // turn, and the effect starts again after the release.
        EXPECT_NEAR(node.Scale().x, 0.95F, 0.001F);
        EXPECT_EQ(node.Rotation(), 0);
        button.Released();
        Wait(0.3);
        EXPECT_FALSE(isAtRest());
        button.GetNode().DestroyNow();
    }
}

TEST_F(ButtonTest, WaitsForAClickOrItsEnd) {
    auto& button = Show<UIButton>("GoButton");
    // The plain wait ends with a click; with true, hiding the button ends it as well.
    const engine::Until click = button.IWaitUntilClick(), clickOrHidden = button.IWaitUntilClick(true);
    EXPECT_FALSE(clickOrHidden.done());
    button.GetNode().SetActive(false);
    EXPECT_FALSE(click.done());
    EXPECT_TRUE(clickOrHidden.done());
    button.Click();
    EXPECT_TRUE(click.done());
    // Nobody can click a destroyed button, so its end must end the wait too, or the waiting code
    // would hang.
    const engine::Until never = button.IWaitUntilClick();
    button.GetNode().DestroyNow();
    EXPECT_TRUE(never.done());
}

// A coin on the floor, while the player may drag the hall itself.
TEST_F(ButtonTest, ThingsInTheWorldAreTappedButNotDragged) {
    // With the screens put away, the touches below are left to the world.
    UIManager::WindowParent()->SetActive(false);
    ScenesNavigation navigation;
    navigation.AddListener();
    engine::Node::Make("Hall").Add<Floor>().Focus();
    engine::Node& coin = engine::Node::Make("Coin");
    auto& picture = coin.Add<engine::Sprite>();
    picture.SetPicture("coin");
    picture.SetTouchable(true);
    auto& button = coin.Add<SpriteButton>();
    int clicks = 0;
    button.onClick.Add(&button, [&clicks] { ++clicks; });
    const engine::Until click = button.IWaitUntilClick();

    engine::Input::Get().PutDown(OnWindow({0, 0}));
    Frames(1);
    // 40 units are far enough to count as a drag, so the release is no click and the wait goes on.
    engine::Input::Get().PutMove(OnWindow({40, 0}));
    Frames(1);
    engine::Input::Get().PutUp(OnWindow({40, 0}));
    Frames(1);
    EXPECT_EQ(clicks, 0);
    EXPECT_FALSE(click.done());
    Wait(0.5);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(click.done());
}

TEST_F(ButtonTest, SaysWhatAThingCostsAndWhatIsMissing) {
    struct Case {
        std::int64_t price, has;
        float rate;
        std::string shown, need;
        bool canFix;
    };
    // With a price of 1000 and a rate of 0.3, the gap can be fixed from 300 coins on: 400 are
    // enough for that and leave 600 missing, 200 are not and leave 800. When nothing is missing
    // there is nothing to fix, so canFix is false there too. A price of 0 is shown as a word.
    const Case cases[] = {
        {1000, 1000, 0.3F, "<Sprite=cash_icon/> 1000", "", false},
        {1000, 400, 0.3F, "<Sprite=cash_icon/> 1000", "还差 600 金币", true},
        {1000, 200, 0.3F, "<Sprite=cash_icon/> 1000", "还差 800 金币", false},
        {0, 0, 1, "<Sprite=cash_icon/> 免费", "", false},
    };
    auto& button = Show<PreinstallButton>("PreinstallButton");
    const engine::Node& node = button.GetNode();
    for (const Case& each : cases) {
        SCOPED_TRACE(Format("{} of {}", each.has, each.price));
        SetGoods("goods_gold", each.has);
        // Starts as the opposite of what is expected, so the check fails if the callback never
        // comes.
        bool canFix = !each.canFix;
        button.SetPriceWithFix_Coin(each.price, "Gallery_Yes", each.rate, [&](bool can) { canFix = can; });
        EXPECT_EQ(TextOf(node, "Looks/Purchase/Row/Price"), each.shown);
        EXPECT_EQ(TextOf(node, "Need"), each.need);
        EXPECT_EQ(canFix, each.canFix);
    }
    const engine::Node& row = *node.Find("Looks/Purchase/Row");
    EXPECT_EQ(row.Scale().x, 1);
    // The row keeps its full scale for short words and must shrink for long ones, so the widths
    // are measured with the scale applied.
    button.SetPrice(123456789012, "A word as long as a whole sentence", "cash_icon");
    float width = 0;
    for (const char* const part : {"State", "Price"}) {
        width += row.Find(part)->Get<engine::Text>()->PreferredSize().x * row.Scale().x;
    }
    EXPECT_LT(width, node.Size().x) << "runs over the edge";

    button.SetDisableText("Gallery_Yes");
    EXPECT_EQ(TextOf(node, "Looks/Purchase/Row/Price"), "");
    EXPECT_EQ(TextOf(node, "Looks/Disable/Label"), "好的");
}

TEST_F(ButtonTest, APriceThatWouldBeRefusedLooksSo) {
    auto& button = Show<PreinstallButton>("PreinstallButton");
    const auto& ground = *button.GetNode().Find("Looks/Purchase")->Get<engine::Image>();
    // Taken before a price is set; another picture than this one means refused.
    const engine::Picture* const payable = ground.GetPicture();
    const auto isRefused = [&] { return ground.GetPicture() != payable; };
    SetGoods("goods_gold", 299);
    button.SetPriceWithFix_Coin(300, "Gallery_Yes");
    EXPECT_TRUE(isRefused());
    SetGoods("goods_gold", 300);
    // No price is set again here: the button has to notice the new coins by itself.
    Wait(0.3);
    EXPECT_FALSE(isRefused()) << "coins have come in";

    bool isAllowed = false;
    // Adds a condition to the price. It is asked at once, and again later, since nothing tells the
    // button when the answer changes.
    button.SetWouldBuy([&] { return isAllowed; });
    EXPECT_TRUE(isRefused());
    isAllowed = true;
    Wait(0.3);
    EXPECT_FALSE(isRefused());
    isAllowed = false;
    // The condition still says no, so the button looks payable only if SetPrice has dropped it.
    button.SetPrice(5, "Gallery_Yes", "cash_icon");
    EXPECT_FALSE(isRefused()) << "a new price asks for nothing more than it says";
}

} // namespace
} // namespace cafe

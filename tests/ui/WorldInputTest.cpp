/*
 * Puts a finger on the hall and checks who hears of it: things lying there, listeners of
 * InputManager and the navigation that drags the camera to a neighbouring area. Each event gets a
 * frame of its own, so a line of Down, Move and Up plays a whole gesture. NavigationTest lays
 * three areas in a row and checks that drags, pops, transitions and buttons don't leave the camera
 * between them. The last test lifts nodes in the drawing order and puts them back.
 */
#include "ScreensWorld.h"

#include "engine/draw/Sprite.h"
#include "engine/templates/ComponentType.h"
#include "ui/ScenesNavigation.h"
#include "ui/SortingOrderLayerTool.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/names/PopName.h"

namespace cafe {
namespace {

// A coin on the floor of the hall.
class Coin final : public GameBase, public ISortingInput2D {
public:
    void OnDown() override {
        heard += "down ";
        // Taken in the middle of a touch: the input still holds this coin as the one under the
        // finger when its node goes.
        if (isTaken) {
            GetNode().DestroyNow();
        }
    }
    void OnOver() override { heard += "over "; }
    void OnUp() override { heard += "up "; }
    void OnClick() override { heard += "click "; }

    static Coin& Make(Vec2 place) {
        engine::Node& node = engine::Node::Make("Coin");
        node.SetPosition(place);
        auto& sprite = node.Add<engine::Sprite>();
        sprite.SetPicture("coin");
        // The sprite has to be touchable for a finger to find the coin.
        sprite.SetTouchable(true);
        return node.Add<Coin>();
    }

    // Static, so that what was heard outlives a coin that is destroyed.
    inline static std::string heard;
    bool isTaken = false;
};

class WorldInputTest : public ScreensWorld {
protected:
    WorldInputTest() {
        Add("Pop_Bag", "PopFrame", "TestPop");
        UIManager::WindowParent()->SetActive(false); // the hall can be seen and touched
        // The string is shared by all coins and would carry over from the test before.
        Coin::heard.clear();
    }
    void Down(Vec2 point) { engine::Input::Get().PutDown(OnWindow(point)), Frames(1); }
    void Move(Vec2 point) { engine::Input::Get().PutMove(OnWindow(point)), Frames(1); }
    void Up(Vec2 point) { engine::Input::Get().PutUp(OnWindow(point)), Frames(1); }
    std::string Heard() { return std::exchange(Coin::heard, {}); }
};

TEST_F(WorldInputTest, TapsReachWhatNoScreenCovers) {
    Coin& coin = Coin::Make({0, 0});
    struct Case {
        const char* what;
        std::function<void()> happens;
        const char* heard;
    };
    // The order matters: the pop opened in the fifth case is still there for the sixth, which
    // closes it, and the coin is destroyed in the last.
    const Case cases[] = {
        {"a tap",
         [&] {
             Tap({0, 0});
         },
         "down up click "},
        {"the finger slips off",
         [&] {
             // The coin that got the down also gets the up, wherever the finger is by then, and a
             // quick one still counts as a click.
             Down({0, 0}), Move({200, 0}), Up({200, 0});
         },
         "down up click "},
        {"held too long",
         [&] {
             // 31 frames are a little over half a second, too long for a click; the up comes all
             // the same.
             Down({0, 0}), Frames(31), Up({0, 0});
         },
         "down up "},
        {"coming from elsewhere",
         [&] {
             // Without a down on the coin there can't be a click, only the finger coming over it
             // and leaving.
             Down({200, 0}), Move({0, 0}), Up({0, 0});
         },
         "over up "},
        {"below a pop",
         [&] {
             PopManager::Instance().Open(PopName::Pop_Bag);
             Frames(10);
             Tap({0, 0});
         },
         ""},
        {"through a pop that closes with this tap",
         [&] {
             engine::Node& close = *PopManager::Instance().GetActive(PopName::Pop_Bag)->GetNode().FindDeep("Close");
             // The coin lies right under the button. The tap closes the pop, but it belonged to
             // the button from the start and must not go on to the coin.
             coin.GetNode().SetPosition(close.WorldPosition());
             Tap(close);
             EXPECT_FALSE(PopManager::Instance().IsOpening(PopName::Pop_Bag));
         },
         ""},
        {"taken by somebody else while the finger is on it",
         [&] {
             Frames(30); // or it would be a double tap
             coin.isTaken = true;
             // Nothing may be heard after the down, since the coin that would get the up is gone.
             Tap(coin.GetNode());
         },
         "down "},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        each.happens();
        EXPECT_EQ(Heard(), each.heard);
    }
}

TEST_F(WorldInputTest, TellsOfPressesAndDrags) {
    InputManager& input = InputManager::Instance();
    std::string heard;
    input.onClick.Add(&input, [&] { heard += "click "; });
    input.onPress.Add(&input, [&](bool isDown) { heard += isDown ? "press " : "release "; });
    input.onDragStart.Add(&input, [&] { heard += "start "; });
    input.onDragUpdate.Add(&input, [&](Vec2 way) { heard += Format("{},{} ", way.x, way.y); });
    input.onDragComplete.Add(&input, [&] { heard += "end "; });
    Down({0, 0}), Move({1, 0}), Up({1, 0});
    // The click is told at the down, before the press. A way of 1 is too short to start a drag.
    EXPECT_EQ(std::exchange(heard, {}), "click press release ");
    Down({0, 0}), Move({0, 20}), Up({-5, 20});
    // An update tells the whole way from where the finger went down, not the last step, which
    // would have been -5,0.
    EXPECT_EQ(heard, "click press start 0,20 -5,20 end release ");
}

// ---- from the hall to its neighbours

class Area final : public BaseSceneNode {
public:
    BaseSceneNode* Left() const override { return left; }
    BaseSceneNode* Right() const override { return right; }
    GameViewSceneType ViewType() const override { return GameViewSceneType::Hall; }

    // Null where the row ends.
    Area *left = nullptr, *right = nullptr;
};

class NavigationTest : public WorldInputTest {
protected:
    NavigationTest() {
        Area* const areas[] = {&club_, &hall_, &vip_};
        for (int i = 0; i < 3; ++i) {
            // The areas stand at -12, 0 and 12.
            areas[i]->GetNode().SetPosition(Vec2{static_cast<float>(i - 1) * 12, 0});
        }
        // Linked in both directions. The club has nothing on its left and the vip nothing on its
        // right, which the drags beyond the ends rely on.
        hall_.left = &club_, hall_.right = &vip_, club_.right = vip_.left = &hall_;
        hall_.Focus();
        navigation_.AddListener();
    }
    static Area& Make(const char* name) { return engine::Node::Make(name).Add<Area>(); }
    std::string Focused() const {
        const BaseSceneNode& focused = *BaseSceneNode::CurrentFocusNode();
        const float eye = UIManager::UiCamera().GetNode().WorldPosition().x;
        // Focus and camera can differ, so one comparison covers both. It is exact: the camera must
        // have arrived, not just come near.
        return focused.GetNode().Name() + (eye == focused.GetNode().WorldPosition().x ? "" : ", but looks elsewhere");
    }

    Area &club_ = Make("Club"), &hall_ = Make("Hall"), &vip_ = Make("Vip");
    ScenesNavigation navigation_;
};

TEST_F(NavigationTest, DraggingLeadsToTheNeighbours) {
    struct Case {
        const char* what;
        Vec2 way;
        const char* focused;
        std::optional<Vec2> over = {};
    };
    // Each way starts from the area where the last case ended. A drag to the left leads to the
    // right neighbour. The limit lies between 25, which falls back, and 31, which leads on; only
    // the sideways part counts, so {50, 90} in the hall leads nowhere new.
    const Case cases[] = {
        {"far enough to the left", {-40, 0}, "Vip"},
        {"nothing lies further right", {-200, 0}, "Vip"},
        {"not far enough back", {25, 0}, "Vip"},
        {"back", {320, 10}, "Hall"},
        {"not far enough", {25, 0}, "Hall"},
        {"up and down lies nothing", {50, 90}, "Hall"},
        {"the club", {31, 0}, "Club"},
        {"nothing lies further left", {200, 0}, "Club"},
        {"and back beyond the start", {200, 0}, "Club", {{-40, 0}}},
        {"back again", {-100, 0}, "Hall"},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        // Without a point of its own the finger passes half the way: for -40 it goes 0, -20, -40.
        // The case with one moves to -40 first and ends at 200, where the club has no neighbour.
        Down({0, 0}), Move(each.over.value_or(each.way * 0.5F)), Move(each.way), Up(each.way);
        Frames(15);
        EXPECT_EQ(Focused(), each.focused);
        EXPECT_FALSE(navigation_.IsDraging());
    }
}

TEST_F(NavigationTest, APopThatOpensMeanwhileSendsTheCameraBack) {
    for (const float way : {-120.0F, -310.0F}) { // the second has reached the neighbour already
        Down({0, 0}), Move({way, 0});
        // The finger is still down here. The drag has to be given up and the camera sent home, and
        // the late release must not set off another move.
        PopManager::Instance().Open(PopName::Pop_Bag);
        Frames(30);
        EXPECT_EQ(Focused(), "Hall");
        Up({way, 0});
        Frames(1);
        PopManager::Instance().Close(PopName::Pop_Bag);
        Frames(1);
        EXPECT_EQ(Focused(), "Hall");
    }
    Down({0, 0}), Move({-120, 0}), Up({-120, 0}), Frames(15); // and dragging goes on working
    EXPECT_EQ(Focused(), "Vip");
}

// The cover follows the camera at the end of the frame, and lets a finger through until then.
TEST_F(NavigationTest, NoSwipeBringsTheCameraBackFromAnotherScene) {
    TransitionTool& cover = *TransitionTool::Instance();
    // Does what opening another scene does to the camera: it takes it down to -50, away from the
    // hall.
    const auto leave = [] { GameRootManager::Instance()->MainViewMoveCameraOutside(); };
    // The swipe takes four frames and its start shifts by one each round, so it falls before,
    // across and after the moment of leaving.
    for (int frames = 55; frames < 65; ++frames) { // it leaves after 60
        SCOPED_TRACE(frames);
        cover.Play({&hall_, leave}, false);
        Frames(frames);
        Down({0, 0}), Move({-60, 0}), Move({-120, 0}), Up({-120, 0});
        Frames(30);
        // x must be 0 as well: a swipe that still pulled at the camera would show there.
        EXPECT_EQ(UIManager::UiCamera().GetNode().WorldPosition(), Vec3(0, -50, 0));
        // Puts the camera back on the hall before the cover leaves, so that the next round starts
        // like the first.
        BaseSceneNode::SetCameraFocus();
        cover.Hide({});
        Frames(61);
    }
    Down({0, 0}), Move({-120, 0}), Up({-120, 0}), Frames(15); // and dragging goes on working
    EXPECT_EQ(Focused(), "Vip");
}

TEST_F(NavigationTest, ButtonsLeadThereOnceAndDraggingWaits) {
    ScenesNavHelper::TweenMove(ScenesNavHelper::Direction::Right, 0.5F);
    Frames(10);
    // 10 of the 30 frames have passed. A second press on the way must neither start the move again
    // nor upset where it ends.
    ScenesNavHelper::TweenMove(ScenesNavHelper::Direction::Right, 0.5F);
    EXPECT_FALSE(ScenesNavigation::IsAllowDrag());
    Frames(25);
    EXPECT_EQ(Focused(), "Vip");
    EXPECT_TRUE(ScenesNavigation::IsAllowDrag());

    ScenesNavHelper::TweenMove(ScenesNavHelper::Direction::Left, 0.5F);
    // The end of the move turns dragging on again by itself, but not if somebody else has turned
    // it off since.
    ScenesNavigation::SetDragEnable(false); // another scene has opened meanwhile
    Frames(35);
    EXPECT_FALSE(ScenesNavigation::IsAllowDrag());
    // The switch is static, so it has to be on again for the tests that follow.
    ScenesNavigation::SetDragEnable(true);
}

// ---- lifting

TEST_F(WorldInputTest, WhatWasLiftedLiesWhereItWasBefore) {
    using engine::SortingGroup;
    engine::Node& plain = Coin::Make({0, 0}).GetNode();
    engine::Node& grouped = Coin::Make({0, 0}).GetNode();
    auto& group = grouped.Add<SortingGroup>();
    group.SetOrder(3);
    for (engine::Node* const node : {&plain, &grouped}) {
        SortingOrderLayerTool::ForceSetOrder(node, 10);
        // Lifted twice without a reset between. ResetOrder has to lead back to the state before
        // the first lift, not to 10.
        SortingOrderLayerTool::ForceSetOrder(node, 1900);
        EXPECT_EQ(node->Get<SortingGroup>()->Order(), 1900);
        EXPECT_EQ(node->Get<SortingGroup>()->Layer(), engine::SortingLayer::UI);
        int min = 0, max = 0;
        EXPECT_TRUE(SortingOrderLayerTool::GetSelfSortingOrderRange(node, min, max));
        EXPECT_EQ(min, 1900);
        SortingOrderLayerTool::ResetOrder(node);
    }
    // This node had no group, so the one added for lifting is taken away again; the other keeps
    // its own, with order 3 and its old layer.
    EXPECT_EQ(plain.Get<SortingGroup>(), nullptr);
    EXPECT_EQ(group.Order(), 3);
    EXPECT_EQ(group.Layer(), engine::SortingLayer::Default);
    EXPECT_FALSE(group.SortsForItself());
}

} // namespace
} // namespace cafe

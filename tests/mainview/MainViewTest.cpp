#include "../QuietCafe.h"
#include "../hall/EconomyWorld.h"

#include "characters/customers/CustomerFactory.h"
#include "core/CoroutineManager.h"
#include "core/GameAccel.h"
#include "engine/path/PathGrid.h"
#include "hall/boosts/GameAccelUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/time/InGameTime.h"
#include "platform/EventCenter.h"
#include "startup/daily/DailyUserData.h"
#include "ui/GameRootManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/WindowName.h"

namespace cafe {
namespace {

struct MainView : EconomyWorld {
    using Condition = CustomerBehaviorCondition;

    // The factory's list can hold references whose guest is gone, and these are skipped. The
    // result is plain pointers that don't notice a guest leaving, so it is asked for anew after
    // time has passed.
    static std::vector<CustomerNode*> Guests() {
        std::vector<CustomerNode*> guests;
        for (const Ref<CustomerNode>& guest : GameFactoryManager::Find<CustomerFactory>()->HallCustoms()) {
            if (guest) {
                guests.push_back(guest.Get());
            }
        }
        return guests;
    }
};

TEST_F(MainView, TheWayIntoTheHallWaitsForTutorialAndName) {
    int opened = 0;
    EventCenter::AddEvent(&CoroutineManager::Instance(), "GameViewMainOpen", [&](const std::any&) { ++opened; });
    struct Tutorial : quiet::Guide {
        bool IsGuiding() const override { return isOn; }
        bool isOn = true;
    };
    api::StandIn<Tutorial> tutorial;
    // An empty name is what makes the view ask for one after the tutorial.
    GameDataManager::Record<UserDataModel>().Name.clear();
    auto& view = *GameViewManager::Instance().GetOrLoad<GameView_Main>(GameViewName::GameView_Main);
    view.Open({}, false);
    Seconds(1);
    EXPECT_FALSE(PopManager::Instance().HasPopOpenning());
    tutorial.isOn = false;
    Seconds(1);
    ASSERT_TRUE(PopManager::Instance().IsOpening(PopName::Pop_SetName));
    // While the name pop is open, the hall can't be dragged and no guest comes in.
    EXPECT_FALSE(ScenesNavigation::DragEnable());
    EXPECT_TRUE(Guests().empty());
    // Closing the pop is enough to go on, though no name was typed.
    PopManager::Instance().Close(PopName::Pop_SetName);
    Frames(3);
    EXPECT_EQ(Guests().size(), 1); // somebody comes at once
    EXPECT_TRUE(ScenesNavigation::DragEnable());
    view.Close();
    Seconds(20);
    EXPECT_GT(Guests().size(), 2); // the café goes on behind other screens
    view.Open({}, false);
    Seconds(1);
    // The view was opened twice, yet the event is sent for the first entry only.
    EXPECT_EQ(opened, 1);
}

TEST_F(MainView, TheHallIsInSightAfterAnotherView) {
    const GameView_Main& view = Open();
    GameRootManager::Instance()->MainViewMoveCameraOutside();
    // The main view is closed as if another had taken its place. Unloading that other view must
    // bring it back, with scene and camera both at the origin again.
    GameViewManager::Instance().GetActive(GameViewName::GameView_Main)->Close();
    GameViewManager::Instance().CloseAndUnload(GameViewName::GameView_HardwareGame, "prefabs", {});
    Seconds(3);
    ASSERT_TRUE(view.IsOpen());
    EXPECT_EQ(Vec2(view.HallScene()->GetNode().WorldPosition()), Vec2());
    EXPECT_EQ(engine::Camera::Main().View().Center(), Vec2());
}

// Coins and rubbish are saved with their places in the world.
TEST_F(MainView, TheHallKeepsItsPlaceWhereverTheLastGameLeftTheCamera) {
    // Set before the view is loaded, as a focus left over from an earlier game. At x = -6.8 the
    // camera rests on the room to the left of the hall.
    BaseSceneNode::SetCameraFocus({-6.8F, 0});
    auto& view = *GameViewManager::Instance().GetOrLoad<GameView_Main>(GameViewName::GameView_Main);
    view.Open({}, false);
    EXPECT_EQ(Vec2(view.HallScene()->GetNode().WorldPosition()), Vec2());
    EXPECT_EQ(engine::Camera::Main().View().Center(), Vec2());
}

TEST_F(MainView, EachNewDayBeginsWithAWelcomeOnce) {
    DailyHall& days = GameDataManager::Record<DailyUserData>()._DailyHall;
    // The day is passed by hand. The next change lies ahead of the clock, so the test sees just
    // this one new day.
    days.nextDayStamp = kNow + 1000;
    days.OnPassDay();
    auto& view = *GameViewManager::Instance().GetOrLoad<GameView_Main>(GameViewName::GameView_Main);
    view.Open({}, false);
    Seconds(2);
    EXPECT_FALSE(view.IsFristOpen());
    // The flag is set while the welcome is still under way, so closing the view now counts as
    // greeted. IsFristOpen turns true only after the second opening.
    EXPECT_TRUE(GameDataManager::Record<DailyUserData>()._DailyHall.hasShowWelcomeToday);
    view.Close(); // whoever leaves meanwhile isn't greeted again
    view.Open({}, false);
    Seconds(1);
    EXPECT_TRUE(view.IsFristOpen());
}

// The first minutes of a new café, for a player who taps what there is to tap.
TEST_F(MainView, TheFirstMinutesHaveAlwaysSomethingToTap) {
    Open();
    const std::int64_t start = Coins();
    std::int64_t paid = 0;
    int idle = 0, longestIdle = 0;
    // Zero means "not yet" in both times, so an arrival seen in the very first step is recorded as
    // 0.5 by the next one.
    float firstGuest = 0, firstCoins = 0;
    // 600 steps of half a second make five minutes. Each step taps everything there is, and idle
    // counts the steps in a row that offered nothing.
    for (float time = 0; time < 300; time += 0.5F) {
        Seconds(0.5F);
        firstGuest = firstGuest == 0 && !Guests().empty() ? time : firstGuest;
        firstCoins = firstCoins == 0 && OnFloor() > 0 ? time : firstCoins;
        bool isBusy = false;
        for (CustomerNode* const guest : Guests()) {
            if (guest->Bubbles().IsGameBubble()) {
                guest->Bubbles().ClickGameBubble();
                isBusy = true;
            }
        }
        for (DropAward* const drop : DropAward::All()) {
            // Asked before PickUp, so a drop that was picked in an earlier step and is still
            // listed doesn't count as something to do.
            isBusy |= !drop->HasPicked();
            dynamic_cast<DropAwardNode*>(drop)->PickUp();
        }
        idle = isBusy ? 0 : idle + 1;
        longestIdle = std::max(longestIdle, idle);
    }
    paid = Coins() - start;
    EXPECT_LT(firstGuest, 10);
    EXPECT_LT(firstCoins, 40);
    // Steps are halved into whole seconds: 49 idle steps give 24 and pass, 50 give 25 and fail.
    EXPECT_LT(longestIdle / 2, 25) << "seconds with nothing to do";
    EXPECT_GT(paid, 400);
    std::printf("guest after %.1f s, coins after %.1f s, idle for %d s at most, %lld coins in 5 minutes\n",
                static_cast<double>(firstGuest), static_cast<double>(firstCoins), longestIdle / 2,
                static_cast<long long>(paid));
    EXPECT_EQ(TakeLog(), "[每日任务] 生成新的每日任务\n") << "the first day begins, and nothing else is logged";
}

TEST_F(MainView, GuestsForTheVipRoomComeOnceItHasABar) {
    int told = 0;
    EventCenter::AddEvent(&CoroutineManager::Instance(), "UnlockVipRoom", [&](const std::any&) { ++told; });
    Open();
    Seconds(3);
    EXPECT_EQ(told, 0);
    const Vec2 doorway{3.15F, -2.44F};
    const engine::PathGrid& floor = *engine::PathGrid::At(doorway);
    // The doorway is blocked on the path grid until the bar stands, which keeps walkers out of the
    // room.
    EXPECT_FALSE(floor.IsFree(doorway));
    auto& owned = GameDataManager::Record<HallDecorationUserData>();
    // The bar is first added to what is owned and then put to use. The second call is asserted
    // because the event and the open doorway depend on it.
    owned.AddDec("VIPDec_Bar_1001", false);
    ASSERT_TRUE(owned.UseDecoration("VIPDec_Bar_1001"));
    Seconds(3);
    EXPECT_EQ(told, 1);
    EXPECT_TRUE(floor.IsFree(doorway));
}

TEST_F(MainView, TheHallHurriesWhileTheButtonIsHeld) {
    OpenEmpty();
    auto& store = GameDataManager::Record<GameAccelUserData>();
    const float full = store.RecoverMax;
    EXPECT_EQ(store.CurrentValue, full);
    engine::Node& button = *engine::Scene::Get().Root().FindDeep("Accel");
    // Input takes screen points while the button knows its place in the world, so the centre goes
    // through the camera.
    const Vec2 finger = engine::Camera::Main().ToScreen(button.WorldRect().Center());
    engine::Input::Get().PutDown(finger);
    Frames(60);
    EXPECT_FLOAT_EQ(GameAccel::TimeScale(), 2);
    // Holding costs about 0.02 a frame, and 60 frames make 1.2.
    EXPECT_NEAR(full - store.CurrentValue, 1.2F, 0.03F);
    WindowManager::Instance().Close(WindowName::Window_Main); // the button is gone under the finger
    // The finger is still down here: closing the window has to end the hold by itself, or the hall
    // would stay fast with no button to let go.
    EXPECT_FLOAT_EQ(GameAccel::TimeScale(), 1);
    WindowManager::Instance().Open(WindowName::Window_Main, "prefabs");
    // Lifted over the new window, so the next PutDown begins a fresh press.
    engine::Input::Get().PutUp(finger);
    Frames(2);

    // At about 0.02 a frame this lasts three frames, well within the 30 that follow.
    store.CurrentValue = 0.05F; // it runs out, and the player is offered more, once
    engine::Input::Get().PutDown(finger);
    Frames(30);
    EXPECT_FLOAT_EQ(GameAccel::TimeScale(), 1);
    EXPECT_TRUE(PopManager::Instance().IsOpening(PopName::Pop_AddAccel));
    PopManager::Instance().Close(PopName::Pop_AddAccel);
    // The store is full again under a finger that never left, and neither the speed nor the offer
    // may come back from that.
    store.CurrentValue = full;
    Frames(30);
    EXPECT_FLOAT_EQ(GameAccel::TimeScale(), 1);
    EXPECT_FALSE(PopManager::Instance().HasPopOpenning());
    engine::Input::Get().PutUp(finger);
}

TEST_F(MainView, IncomeWaitsForAPlayerWhoComesBack) {
    OpenEmpty();
    engine::Node& bubble = *engine::Scene::Get().Root().FindDeep("PlaceAward");
    EXPECT_FALSE(bubble.Find("Bubble")->IsActive());
    // The clock moves on by an hour, and the event with false stands for the return to the game.
    // Both are needed before the bubble can show.
    GetServerTime::Instance().Agree(kNow + 3600);
    EventCenter::SendEvent("APPPause", std::any(false));
    ASSERT_TRUE(bubble.Find("Bubble")->IsActive());
    // The amount is read before it is taken, to compare with the coins afterwards.
    const std::int64_t before = Coins(), waits = GameDataManager::Record<UserDataModel>().HallPlaceAward.awardCount;
    EXPECT_GT(waits, 100);
    Frames(1);
    Tap(*bubble.FindDeep("Look"));
    Seconds(0.5F);
    engine::Node* const pop = engine::Scene::Get().Root().FindDeep("Pop_GetPlaceAwawd");
    ASSERT_NE(pop, nullptr);
    Tap(*pop->FindDeep("Take"));
    EXPECT_EQ(Coins(), before + waits);
    EXPECT_FALSE(bubble.Find("Bubble")->IsActive());
    // More time spent in the hall must not bring the bubble back.
    Seconds(20);
    EXPECT_FALSE(bubble.Find("Bubble")->IsActive());
}

} // namespace
} // namespace cafe

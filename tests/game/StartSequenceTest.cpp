/*
 * Plays the start of the game frame by frame and checks the order of its steps: first run, return
 * visit, missing server time, quitting, restart and a failing cloud. A test prepares preferences,
 * files or services first, then creates GameManager, then waits with Until and taps nodes by name.
 * Watched moments and event listeners write words into the shared startSteps list. TakeSteps
 * empties that list, so an expectation covers just what has happened since the list was last
 * taken.
 */
#include "StartWorld.h"

#include "core/GetServerTime.h"
#include "core/events/AppEvents.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "platform/ServerTimeQuery.h"
#include "platform/Settings.h"
#include "platform/VexSDK.h"
#include "services/analytics/AnalyticsLog.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/UserDataModel.h"
#include "ui/GameRootManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

// The template for GameView_Main in StartWorld names this component as text, so the type must be
// registered under that name before a start can build the view.
COMPONENT(TestHall);

namespace {

using Steps = std::vector<std::string>;

class StartSequenceTest : public StartWorld {
protected:
    // Notes the event that says the game is ready. In the first test "ready" comes between
    // "prepare" and "watched", so listeners to the event are served before those of Moment::Ready.
    static void ListenToReady() {
        MEventCentre::AddListener(MEventType::OnGameInited_NoArgs, {[] { startSteps.emplace_back("ready"); }});
    }
};

TEST_F(StartSequenceTest, ANewPlayerAgreesLogsInAsAGuestAndTheCafeOpens) {
    // Throws away what earlier code has told, so the lists below hold this start alone.
    AnalyticsLog::TakeLines();
    GameManager::Create();
    ListenToReady();
    EXPECT_EQ(TakeSteps(), (Steps{"launch"}));
    EXPECT_FALSE(VexSDK::Instance().IsShowSplashAd);
    EXPECT_FALSE(engine::Scene::Get().Root().FindDeep("Channel")->IsActive());
    ASSERT_TRUE(Until([] { return Title() != nullptr; }));
    // Until stops at the first frame that has a title, so the clock still shows when it came.
    EXPECT_GT(Clock().Now(), 2.8) << "the logo was cut short";

    ASSERT_NE(Pop_PermissionsRequest::instance(), nullptr);
    // Ten seconds at 60 frames each: time enough for anything that wrongly runs on behind the open
    // agreement to show itself.
    Frames(600);
    Steps noted; // on the device only
    // Taking the entries empties the list as well, so TakeLines further down returns only what
    // follows the consent.
    for (const AnalyticsLog::Entry& entry : AnalyticsLog::Take()) {
        noted.push_back(entry.name);
    }
    EXPECT_EQ(noted, (Steps{"level", "auto_track", "DEVICE_FIRST", "user_setOnce", "user_set", "login"}));
    EXPECT_EQ(Title()->Plot(), nullptr) << "the comic plays behind the agreement";
    Tap("Btn_Permissions");
    ASSERT_EQ(Pop_PermissionsRequest::instance(), nullptr);
    Frames(1);
    Steps told = AnalyticsLog::TakeLines();
    std::erase_if(
        told, [](const std::string& line) { return line.starts_with("mission_begin"); }); // the comic's, once loaded
    EXPECT_EQ(told, (Steps{"register register=1", "Login_events Login_events=1"}));

    PassComic();
    ASSERT_TRUE(Until(&CanLogin));
    // The title can be tapped by now, yet "prepare" is missing: it comes with the login and not
    // with the loading of the title.
    EXPECT_EQ(TakeSteps(), Steps{}) << "the café waits for its player";
    // Empties the log, so the search below sees only the lines written from the login on.
    TakeLog();
    Tap("GuestLogin");
    ASSERT_TRUE(Until(&IsInHall));
    Frames(2);
    EXPECT_EQ(TakeSteps(), (Steps{"prepare", "ready", "watched", "hall opens"}));
    const std::string log = TakeLog();
    std::size_t place = 0;
    for (const char* const line :
         {"==AB Load total: ", "==FromProtoBuf Config Load total: ", "==FromJson UserData Load total: ",
          "==Other Scripts Load total: ", "==GameView_Main Open total: "}) {
        // Each search begins where the last line was found, so the five lines must stand in this
        // order. If one is missing, place becomes npos and the searches after it fail too.
        place = log.find(line, place);
        EXPECT_NE(place, std::string::npos) << line << "is missing, or came too early in\n" << log;
    }
}

TEST_F(StartSequenceTest, WhoComesBackTapsOnceButNotBeforeTheTitleIsThere) {
    ComeBack();
    // This and the channel must be set before Create, because the two expectations right after it
    // look at the result before a single frame has passed.
    engine::Preferences::Get().Set("SplashAdNum", "100"); // he was told so the last time
    Settings::Instance().Set("VexSDK/VexSDKSetting", R"({"channelName": "TapTap"})");
    GameManager::Create();
    EXPECT_TRUE(VexSDK::Instance().IsShowSplashAd);
    EXPECT_TRUE(engine::Scene::Get().Root().FindDeep("Channel")->IsActive());
    ASSERT_TRUE(Until([] { return Title() != nullptr; }));
    Frames(130); // the flash has gone, the line isn't there yet
    // A bare press on the screen, not aimed at a node as Tap would be. It comes before CanLogin
    // holds and must not count as the login tap, so ClickEnabled is still true two frames later.
    engine::Input::Get().PutDown({320, 569});
    engine::Input::Get().PutUp({320, 569});
    Frames(2);
    EXPECT_TRUE(Title()->ClickEnabled);
    ASSERT_TRUE(Until(&CanLogin));
    Tap("ClickRange");
    // The tap that is accepted switches ClickEnabled off, which keeps a second tap from starting
    // another login.
    EXPECT_FALSE(Title()->ClickEnabled);
    EXPECT_TRUE(Until(&IsInHall));
}

TEST_F(StartSequenceTest, WithoutTheRightTimeNobodyGetsIn) {
    ComeBack();
    // Both sources take the callback and drop it, so no server time is ever agreed on through
    // them.
    ServerTimeQuery::Instance().SetSources([](auto) {}, [](auto) {}); // who never answer
    GameManager::Create();
    ASSERT_TRUE(Until(&CanLogin));
    Tap("ClickRange");
    Frames(60);
    EXPECT_TRUE(PopManager::Instance().IsOpening(PopName::Pop_SyncTime));
    // The refused login has to switch the tap on again, or the player would be stuck at the title
    // once the time is known.
    EXPECT_TRUE(Title()->ClickEnabled);
    EXPECT_FALSE(GameManager::IsGameInied());

    // Puts the time in directly, as if a source had answered. The pop goes away by itself, but the
    // way into the hall takes a new tap.
    GetServerTime::Instance().Agree(1700000000);
    Frames(2);
    EXPECT_FALSE(PopManager::Instance().IsOpening(PopName::Pop_SyncTime));
    Tap("ClickRange");
    EXPECT_TRUE(Until(&IsInHall));
}

TEST_F(StartSequenceTest, TheSecondCallFindsEverythingReadyAndOnlyCallsBack) {
    EnterAgain();
    TakeSteps();
    GameManager& game = *GameManager::Instance();
    // The callback isn't called inside StartRoutine but within the next two frames. No second
    // "prepare" or "watched" may show up beside it, as that would mean the game was set up twice.
    game.StartRoutine(game.InitGameComponent({[] { startSteps.emplace_back("called back"); }}));
    EXPECT_EQ(TakeSteps(), Steps{});
    Frames(2);
    EXPECT_EQ(TakeSteps(), Steps{"called back"});
}

// ---- leaving

TEST_F(StartSequenceTest, LeavingIsNotedOnceThereIsSomethingToLeave) {
    const auto hear = [](const OnAppAFKArgs& args) { startSteps.emplace_back(args.IsLeave ? "left" : "returned"); };
    ComeBack();
    GameManager& game = GameManager::Create();
    MEventCentre::AddListener<OnAppAFKArgs>(MEventType::OnAppAFK, {hear});
    // Nothing is loaded at this point, so going away, returning and quitting leave no "left",
    // "returned" or "keep" behind; "launch" comes from Create.
    engine::Engine::Get().SetAway(true);
    engine::Engine::Get().SetAway(false);
    game.OnApplicationQuit();
    EXPECT_EQ(TakeSteps(), (Steps{"launch"}));

    ASSERT_TRUE(Until(&CanLogin));
    Tap("ClickRange");
    ASSERT_TRUE(Until(&IsInHall));
    TakeSteps();
    engine::Engine::Get().SetAway(true);
    engine::Engine::Get().SetAway(false);
    EXPECT_EQ(TakeSteps(), (Steps{"left", "returned"}));
}

TEST_F(StartSequenceTest, QuittingWritesWhatStillWaits) {
    EnterAgain();
    TakeSteps();
    AnalyticsLog::TakeLines();
    GameDataManager::Record<UserDataModel>().Name = "Corner";
    GameDataManager::Record<UserDataModel>().SaveData();
    GameManager::Instance()->OnApplicationQuit();
    EXPECT_EQ(TakeSteps(), (Steps{"keep"}));
    EXPECT_EQ(AnalyticsLog::TakeLines(), Steps{"ta_app_end ta_app_end=1"});
    // Drops the records from memory, so the next Record has to read the name back from what was
    // written on quitting.
    GameDataManager::ForgetRecords();
    EXPECT_EQ(GameDataManager::Record<UserDataModel>().Name, "Corner");
}

// ---- anew

TEST_F(StartSequenceTest, ANewStartLeavesNothingOfTheOldGameButWhatIsSaved) {
    EnterAgain();
    GameDataManager::Record<UserDataModel>().Name = "Corner";
    GameDataManager::Record<UserDataModel>().SaveData();
    // This listener belongs to the old game. Its words must be missing from the steps of both
    // rounds.
    MEventCentre::AddListener(MEventType::OnGameInited_NoArgs, {[] { startSteps.emplace_back("an old listener"); }});
    // The second round restarts a game that was itself restarted, which shows that the first
    // restart left everything in place for another.
    for (int round = 0; round < 2; ++round) {
        TakeSteps();
        GameManager::Instance()->ReStartGame();
        // The call falls into a restart that is already under way and is ignored: "keep" and "tear
        // down" are noted once, not twice.
        GameManager::Instance()->ReStartGame(); // nobody can hurry it
        ASSERT_TRUE(Until([] { return Title() != nullptr; }));
        // The order matters: records are written before the old game is taken down, otherwise the
        // name "Corner" could be lost.
        EXPECT_EQ(TakeSteps(), (Steps{"keep", "tear down"}));
        // After a restart the title takes no tap; the game goes on into the hall by itself, so no
        // Tap follows here.
        EXPECT_FALSE(Title()->ClickEnabled);
        ASSERT_TRUE(Until(&IsInHall));
        Frames(2);
        EXPECT_EQ(TakeSteps(), (Steps{"prepare", "watched", "hall opens"}));
        EXPECT_EQ(GameDataManager::Record<UserDataModel>().Name, "Corner");
        ASSERT_TRUE(Until([] { return !TransitionTool::Instance()->IsCovering(); }));
    }
    // ReStartGame was called without true, so the cloud was not asked. The test of the failing
    // cloud below shows the other case.
    EXPECT_FALSE(GameDataManager::HasCheckCloudData()) << "nobody has looked there";
}

TEST_F(StartSequenceTest, DaysAndAnalyticsGoOnInTheNewGame) {
    EnterAgain();
    EXPECT_GT(GameDataManager::Record<DailyUserData>()._DailyAllNight.nextDayStamp, 0);
    GameManager::Instance()->ReStartGame();
    ASSERT_TRUE(Until([] { return Title() != nullptr; }));
    // One day is 86'400 seconds. The day changes while the title is up and before the game is
    // ready, so it has to be counted on the way in: loginDays goes from 1 to 2.
    GetServerTime::Instance().Agree(GetServerTime::Now() + 86'400);
    ASSERT_TRUE(Until(&GameManager::IsGameInied));
    EXPECT_EQ(GameDataManager::Record<DailyUserData>()._DailyHall.loginDays, 2) << "settled when the game is ready";
    GetServerTime::Instance().Agree(GetServerTime::Now() + 86'400);
    // Here the day changes in a running game. 70 frames are a little more than a second, and
    // within them loginDays must go from 2 to 3 without a new login.
    Frames(70);
    EXPECT_EQ(GameDataManager::Record<DailyUserData>()._DailyHall.loginDays, 3);

    AnalyticsLog::Take();
    // Analytics must hear this event in the restarted game too, although a restart drops the
    // listeners of the old one. The count of 300 completes the mission whose id ends in 300.
    MEventCentre::Broadcast(MEventType::OnBagGoodsItemCountChanged,
                            OnBagGoodsItemCountChangedArgs{"goods_vip", 0, 300});
    Frames(1);
    const std::vector<AnalyticsLog::Entry> told = AnalyticsLog::Take();
    ASSERT_EQ(told.size(), 2U);
    EXPECT_EQ(told[0].Line(), "mission_complete id=新手引导_会员达到300");
    EXPECT_EQ(told[1].common.size(), 11U) << "the channel, and what he owns";
}

TEST_F(StartSequenceTest, SingletonsEndWithTheirGameUnlessTheyServeTheProgram) {
    // Adds its listener when it is first made, so an instance made after the restart has to listen
    // anew.
    struct Listening final : Singleton<Listening> {
        void OnSingletonInit() override {
            MEventCentre::AddListener(MEventType::OnPlayHardwareGame_NoArgs, {this, [this] { ++heard; }});
        }
        int heard = 0;
    };
    struct Working final : MonoSingleton<Working> {};
    EnterAgain();
    Listening::Instance().heard = 7;
    // A Ref turns false once its object is gone, so it tells whether the old object itself
    // survived, where Instance() might just make a new one.
    const Ref<Working> working = Working::Instance();
    const Ref<PopManager> pops = PopManager::Instance();

    GameManager::Instance()->ReStartGame();
    ASSERT_TRUE(Until([] { return Title() != nullptr; }));
    ASSERT_TRUE(Until(&IsInHall));
    EXPECT_FALSE(working);
    EXPECT_TRUE(pops);
    // Must come before the broadcast, as this call makes the new instance and with it the
    // listener. It starts at 0 and hears one event, which gives 1; 8 would mean that the old
    // instance with its 7 had lived on.
    const Listening& listening = Listening::Instance();
    MEventCentre::Broadcast(MEventType::OnPlayHardwareGame_NoArgs);
    EXPECT_EQ(listening.heard, 1);
}

TEST_F(StartSequenceTest, WhatTheOldSceneAsksForOnItsWayOutEndsWithIt) {
    struct Tally final : Singleton<Tally> {
        int gone = 0;
    };
    // Runs while the old scene is being destroyed, and there asks for a singleton and changes a
    // record. Both must end with the old game: the new one finds a Tally at 0 and a record without
    // the name "Old".
    struct Leaver final : engine::Component {
        void Destroyed() override {
            ++Tally::Instance().gone;
            GameDataManager::Record<UserDataModel>().Name = "Old";
        }
    };
    EnterAgain();
    GameRootManager::Instance()->GetChild("Leaver").Add<Leaver>();

    GameManager::Instance()->ReStartGame();
    ASSERT_TRUE(Until([] { return Title() != nullptr; }));
    ASSERT_TRUE(Until(&IsInHall));
    EXPECT_EQ(Tally::Instance().gone, 0);
    EXPECT_NE(GameDataManager::Record<UserDataModel>().Name, "Old");
}

TEST_F(StartSequenceTest, ANameRegisteredTwiceStopsTheStart) {
    struct Other final : engine::Component {};
    // Gives the name TestHall a second C++ type. Registering doesn't fail by itself; Create
    // notices it, keeps the reason in StartError and stops before even "launch" is noted.
    engine::ComponentType::Register(*engine::ComponentType::Find("TestHall"), typeid(Other));
    GameManager::Create();
    EXPECT_EQ(GameManager::StartError(), "component TestHall is registered twice");
    EXPECT_TRUE(Logged("registered twice"));
    EXPECT_EQ(TakeSteps(), Steps{});
}

TEST_F(StartSequenceTest, ACloudThatFailsIsAskedAgainUntilItAnswers) {
    // Static, so the lambdas below reach both without capturing and may still be called after the
    // test body has ended. A static is initialised just once, hence asked is set to 0 by hand.
    static int asked;
    static Callback<> retry;
    asked = 0;
    EnterAgain();
    CloudCheck::Instance().GetData = [](CloudCheck::Answer answer) {
        // Answers 1 and 2 are network errors, answer 3 is a success.
        answer({++asked < 3 ? CosResult::NetWorkError : CosResult::Suc, "no network"});
    };
    // Keeps the way to try again instead of asking the player, so the test decides when the next
    // question goes out.
    CloudCheck::Instance().Failed = [](Callback<> again, Callback<>) { retry = again; };
    GameManager::Instance()->ReStartGame(true);
    // In round 1 the first answer fails, 1200 frames and three taps change nothing, and retry()
    // asks a second time. Round 2 repeats this, and its retry() brings the third answer, which
    // lets the game in.
    for (int time = 1; time < 3; ++time) {
        ASSERT_TRUE(Until([&] { return asked == time; }));
        for (int tap = 0; tap < 3; ++tap) { // meanwhile nobody gets past it
            Frames(400);
            Tap("ClickRange");
        }
        EXPECT_FALSE(IsInHall());
        EXPECT_FALSE(GameDataManager::HasCheckCloudData());
        retry();
    }
    EXPECT_TRUE(Until(&IsInHall));
    EXPECT_TRUE(GameDataManager::HasCheckCloudData());
}

} // namespace
} // namespace cafe

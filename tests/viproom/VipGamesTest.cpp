/*
 * Tests what lies around the games of the VIP room: the plays and their return, the way from the
 * pop to the wheel, the prizes and the ranking. A small game that ends on demand replaces a real
 * one where the playing doesn't matter. Many tests end the program at an awkward moment and start
 * it again from its saves, to see that nothing is lost or paid twice. The wheel's contents and the
 * ranking are also checked directly, without a window.
 */
#include "../game/SavedGame.h"

#include "api/VipRoom.h"
#include "config/tables/GameSettings.h"
#include "config/tables/VipGameLotteryCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "cvgame/VipGameCfg.pb.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "goods/bag/InBagItemUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/BundleNames.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "ui/PopManager.h"
#include "ui/names/WindowName.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/fishing/FishingGameController.h"
#include "viproom/games/Pop_VipRoomStartGame.h"
#include "viproom/games/SubMiniGame.h"
#include "viproom/games/VipGameRankUserData.h"
#include "viproom/lottery/Pop_VipGameLottery.h"
#include "viproom/lottery/VipGameLottery.h"
#include "viproom/lottery/VipGameLotteryGetItemUserData.h"

namespace cafe {

// A game that is won as soon as the test says so.
struct Window_Quick final : WindowBase {
    FIELDS(Window_Quick, WindowBase)
};
COMPONENT(Window_Quick);

struct QuickModel final : SubMiniGameModel {
    QuickModel() : SubMiniGameModel("GameQuick") {}
};

class QuickGame final : public SubMiniGame<QuickGame, Window_Quick, QuickModel> {
public:
    // The window is found by the name Window_ContentOnly; Open adds a template of that name which
    // holds a Window_Quick.
    QuickGame() : SubMiniGame(WindowName::Window_ContentOnly, MMCustomResManifest::minigamecommon) {}

    void Win() {
        // Points and coins have to be set before FinishGame, which settles the play. The second
        // call must change neither the result nor the payment.
        GetModel().score.SetValue(700);
        GetModel().vipCoins.SetValue(5);
        FinishGame(true);
        FinishGame(false); // too late
    }

private:
    void InitGame() override { GetModel().ResetBeforeGameStart(); }
    // Nothing runs by itself in this game, so it goes on until Win is called.
    void StartGame() override {}
};
MINI_GAME(QuickGame, "GameQuick");

namespace {

struct VipGamesTest : SavedGame {
    // The work is in Open because ASSERT_EQ returns from its function, which a constructor doesn't
    // allow.
    VipGamesTest() { Open(); }

    void Open() {
        ASSERT_EQ(Enter(), "");
        // Kill comes through here as well, so the started program has the template again.
        engine::Templates::Get().Add("Window_ContentOnly",
                                     engine::Doc::MakeMap({{"anchor", engine::Doc::MakeText("stretch")},
                                                           {"Window_Quick", engine::Doc::MakeMap({})}}));
    }
    // The program is killed, and started again with what lies on the disk.
    void Kill() {
        Do("step 0.1");
        GameDataSaveBufferHelper::WriteAll();
        const std::filesystem::path left = TestFolder(Format("left{}", ++kills_));
        // Copied while the program still runs: what Close may write goes to the old folder and
        // doesn't reach the one the next start reads.
        CopyAsAtOneMoment(options.saves, left);
        Close();
        options.saves = left;
        Open();
    }
    int kills_ = 0;

    // Looked up at each use, so that it also fits after Kill.
    static VipRoomUserData& Room() { return Record<VipRoomUserData>(); }

    void Buy(std::initializer_list<const char*> decorations) {
        for (const char* const id : decorations) {
            Record<HallDecorationUserData>().AddDec(id, false);
        }
    }
    // Opens the pop of the day's game, and has the quick one there.
    void StartQuickGame() {
        Buy({"VIPDec_Bar_1001"});
        PopManager::Instance().ClearProcess(true);
        Pop_VipRoomStartGame::OpenPop();
        Do("step 3");
        // Changed after the pop has opened and before the tap, since the pop comes with the game
        // of the day.
        Room().VipGameID = "GameQuick";
        Do("tap StartGameButton");
    }
};

TEST_F(VipGamesTest, PlaysComeBackWithTimeAlsoWhileTheGameIsClosed) {
    const auto cycle = GameDataManager::GameSetting().vipgamereload();
    Room().AddPlayGameMaxCount(1);
    Room().CutPlayGameCount(2); // 0 of 3
    EXPECT_EQ(Room().RecoverTimeRemain(), cycle);

    // Two whole cycles bring two plays; the 100 seconds beyond them already count towards the
    // third.
    Do(Format("clock +{}", 2 * cycle + 100));
    EXPECT_EQ(Room().RecoverTimeRemain(), cycle - 100);
    EXPECT_EQ(Room().SurplusPlayGameNum, 2);

    const std::int64_t now = std::stoll(Do("clock"));
    Kill();
    // Five cycles before the time noted above. The wait starts over with a full cycle, and the two
    // plays stay.
    Do(Format("clock {}", now - 5 * cycle)); // a clock that was set back starts anew, and takes nothing
    EXPECT_EQ(Room().RecoverTimeRemain(), cycle);
    EXPECT_EQ(Room().SurplusPlayGameNum, 2);

    Do(Format("clock {}", now - 9 * cycle)); // also when nobody looks at once
    Do("enter");
    Do("step 1.1");
    // If the wait had started over with this look instead of soon after entering, a whole cycle
    // would be left here, not 100 seconds or less.
    Do(Format("clock +{}", cycle - 100));
    EXPECT_LE(Room().RecoverTimeRemain(), 100);

    Do("clock off");
    // Without a clock the wait has no end that could be told.
    EXPECT_EQ(Room().RecoverTimeRemain(), std::numeric_limits<int>::max());
    Do("clock on");
    // However long the absence, the plays stop at the maximum of 3, and then there is nothing to
    // wait for.
    Do(Format("clock +{}", 99 * cycle));
    EXPECT_EQ(Room().RecoverTimeRemain(), 0);
    EXPECT_EQ(Room().SurplusPlayGameNum, 3);
}

TEST_F(VipGamesTest, TheFirstAfterALongAbsenceCostsAPlay) {
    Buy({"VIPDec_Bar_1001"});
    PopManager::Instance().ClearProcess(true);
    Pop_VipRoomStartGame::OpenPop();
    Do("step 3");
    // He leaves without plays and is away long enough for all of them to return. They have to be
    // counted before the tap takes one; otherwise the tap would find none, or the play would be
    // refilled afterwards.
    Do("cause no_plays");
    Do("pause");
    Do("clock +1000000");
    Do("resume");
    Do("tap StartGameButton"); // at once
    EXPECT_EQ(Room().SurplusPlayGameNum, Room().PlayGameMaxCount - 1);
}

TEST_F(VipGamesTest, APlayIsSpentOnceAndLeadsToTheWheel) {
    StartQuickGame();
    EXPECT_FALSE(Tap("StartGameButton")); // the screen is covered already
    EXPECT_EQ(Room().SurplusPlayGameNum, 1);
    Do("step 2");
    EXPECT_TRUE(api::VipRoom::Get().IsMiniGameRun());

    // If this one counted, the game would be over, and the Win below would pay nothing.
    QuickGame::Instance().Win(); // nobody wins during the intro
    Do("step 4.5");
    EXPECT_FALSE(Tap("Menu")); // the café lies behind the game
    const std::int64_t before = Count("goods_coin");
    QuickGame::Instance().Win();
    Answer("step 0.1");
    ExpectError("奖励生成数量 不符合需要 needTotal=8, result.count=0"); // no table knows this game
    // Paid as soon as the game is won, before the result is left; the later check shows that Next
    // doesn't pay again.
    EXPECT_EQ(Count("goods_coin"), before + 5);
    Do("step 0.3");
    // Next doesn't answer 0.4 seconds after the win, but does after a full second, and then for
    // one tap.
    EXPECT_FALSE(Tap("Next")); // he may have meant the game
    Do("step 0.6");
    Do("tap Next");
    EXPECT_FALSE(Tap("Next"));
    EXPECT_FALSE(api::VipRoom::Get().IsMiniGameRun());
    EXPECT_EQ(Count("goods_coin"), before + 5);
    Do("step 3");
    // Without prizes there is no turn to take, so the wheel can be closed at once.
    EXPECT_TRUE(Tap("Pop_VipGameLottery/Panel/Close"));
    EXPECT_EQ(Room().VipGameID, "");
    // Still 1: a play that was finished isn't given back.
    EXPECT_EQ(Room().SurplusPlayGameNum, 1);
}

TEST_F(VipGamesTest, APlayThatBroughtNothingComesBack) {
    StartQuickGame();
    // Long enough to get past the intro, so the play is spent and the game runs without a result.
    Do("step 7");
    Kill(); // in the middle of the game
    EXPECT_EQ(Room().SurplusPlayGameNum, 2);
    Kill(); // but only once
    EXPECT_EQ(Room().SurplusPlayGameNum, 2);
}

// Result, curtain and wheel only show what the player has. Each of these plays is the same up to its end.
TEST_F(VipGamesTest, WhereverTheGameEndsBehindAPlayItBringsTheSame) {
    const std::vector<std::string> wayOn{"await Next", "step 0.5",
                                         "tap Next",   "step 0.3",
                                         "await Spin", "step 0.5",
                                         "tap Spin",   "step 2",
                                         "step 5",     "tap Spin",
                                         "step 7",     "tap Spin",
                                         "step 7",     "tap Pop_VipGameLottery/Panel/Close"};
    const auto play = [this, &wayOn](std::size_t further) {
        // A new device for each run, so that all begin alike and their results can be compared as
        // text.
        NewDevice();
        Open();
        Do("cause Game1003");
        Do("step 0.5");
        Do("tap StartGameButton");
        Do("await MiniGameCommonStartIntro");
        Do("step 4.5");
        FishingGameModel& fishing = FishingGameController::Instance().GetModel();
        // Set by hand, so that the result doesn't depend on any fishing; the countdown at zero
        // then ends the game on its own path.
        fishing.score.SetValue(1200);
        fishing.vipCoins.SetValue(84);
        fishing.lotteryCount.SetValue(3);
        fishing.countdown.SetValue(0);
        while (fishing.isGameRunning.Value()) {
            // Short steps, so that the loop stops right behind the end of the game, before the
            // result has got far.
            Do("step 0.01"); // a frame
        }
        for (std::size_t i = 0; i < further; ++i) {
            Do(wayOn[i]);
        }
        // The break comes here, after the first `further` steps of the way: 0 is right at the end
        // of the game, 8 is two seconds into the first turn of the wheel, 10 directly after the
        // second tap on Spin.
        EXPECT_EQ(Enter(), "");
        std::string all = Format("{} plays, {} points", Room().SurplusPlayGameNum,
                                 Record<VipGameRankUserData>().GetGameMaxScoreByID("Game1003"));
        for (const auto& [id, item] : Record<InBagItemUserData>().Items) {
            if (id != "goods_gold" && id != "goods_vip") { // the café brings some, too
                all += Format(", {} {}", item.Count, id);
            }
        }
        return all;
    };
    const std::string whole = play(wayOn.size());
    // The comma at the end demands that some goods follow; otherwise the comparison below might be
    // one of empty bags.
    EXPECT_TRUE(whole.starts_with("1 plays, 1200 points, ")) << whole;
    for (const std::size_t further : {0, 1, 3, 4, 5, 8, 10}) {
        EXPECT_EQ(play(further), whole) << "after " << further << " of them";
    }
}

TEST_F(VipGamesTest, AnUnknownGameLeadsBack) {
    Buy({"VIPDec_Bar_1001"});
    PopManager::Instance().ClearProcess(true);
    Pop_VipRoomStartGame::OpenPop();
    Do("step 3");
    Room().VipGameID = "Game0";
    Tap("StartGameButton");
    // The second tap may or may not find the button, so its answer doesn't matter; neither may
    // cost a play.
    Tap("StartGameButton");
    Answer("step 2");
    ExpectError("未实现Game0的获取");
    ExpectError("无法开始Game0游戏");
    Do("step 2");
    EXPECT_FALSE(api::VipRoom::Get().IsMiniGameRun());
    EXPECT_EQ(Room().SurplusPlayGameNum, 2);
    PopManager::Instance().ClearProcess(true); // a guest may have introduced himself
    Do("step 0.1");
    // The shop can be tapped, so no curtain or window has been left over the café.
    EXPECT_TRUE(Tap("Shop"));
}

// ---- the wheel

// Game1001 names 5 once more; 5 brings one turn all the same, but two at the lake and in the air.
TEST_F(VipGamesTest, APlaceThatIsNamedTwiceBringsOneTurnOrTwo) {
    struct Model final : SubMiniGameModel {
        Model() : SubMiniGameModel("Game1001") {}
    } model;
    const_cast<VipGameCfg*>(model.Cfg())->add_addlotterynumcondition("5");
    // 4 and 6 bring no turn here and 5 brings one; the call with true then adds two, which makes
    // 3.
    for (const int place : {4, 5, 6}) {
        model.OnProgress(place);
    }
    EXPECT_EQ(model.GetLotteryCount(), 1);
    model.OnProgress(5, true);
    EXPECT_EQ(model.GetLotteryCount(), 3);
}

TEST_F(VipGamesTest, EveryFreeTurnIsPaidOnceWhereverTheGameEnds) {
    // With 1, 10 and 100 the sum tells which prizes were paid: 111 is each of them once, and a
    // prize paid twice would show in its digit.
    const std::vector<DefaultGoods> prizes{{"item1001", 1}, {"item1002", 10}, {"item1003", 100}};
    const auto won = [this] { return Count("item1001") + Count("item1002") + Count("item1003"); };
    PopManager::Instance().ClearProcess(true);
    // Five turns, but only three prizes: nobody is locked in with the last two.
    const auto fill = [&prizes] {
        engine::Node& pop = Pop_VipGameLottery::OpenPop()->GetNode();
        pop.Get<LotteryGame>()->SetAwards(prizes, 5);
    };
    fill();
    Do("step 0.5");
    Do("tap Spin");
    // While the wheel turns, neither a second turn nor, further down, the way out is open as long
    // as prizes are left.
    EXPECT_FALSE(Tap("Spin"));
    Do("step 5.5");
    const std::int64_t first = won();
    EXPECT_TRUE(first == 1 || first == 10 || first == 100) << first;
    EXPECT_FALSE(Tap("Pop_VipGameLottery/Panel/Close"));
    Do("tap Spin");
    Do("step 2");
    Kill(); // while it turns, and with a turn left
    // The prize of the broken turn and that of the turn not taken are both paid after the start.
    EXPECT_EQ(won(), 111);
    // Prizes paid that way count towards the day's limit like those he has seen.
    EXPECT_EQ(api::VipRoom::Get().GetAlreadyNum("item1003"), 100);
    Kill();
    // What was paid after the first start must be gone from the saves, or it would come again
    // here.
    EXPECT_EQ(won(), 111);

    PopManager::Instance().ClearProcess(true);
    fill();
    Do("step 0.5");
    for (int turn = 0; turn < 3; ++turn) {
        Do("tap Spin");
        Do("step 7");
    }
    // Three turns empty the wheel, and 111 comes on top of the 111 from before.
    EXPECT_EQ(won(), 222);
    EXPECT_FALSE(Tap("Spin"));
    EXPECT_TRUE(Tap("Pop_VipGameLottery/Panel/Close"));
}

// How often each goods stands on the wheel.
std::map<std::string, int> Wheel(int places = 8) {
    std::map<std::string, int> goods;
    for (const VipGameLotteryCfg& entry : VipGameLottery::Generate("Game1001", places)) {
        // One count for each place, so goods that stand there twice give 2. Goods that are missing
        // read as 0 through the brackets.
        ++goods[entry.goodsid()];
    }
    return goods;
}

TEST_F(VipGamesTest, TheWheelHoldsWhatIsNeededAndNotYetWonToday) {
    Buy({"VIPDec_Bar_1001", "VIPDec_TV_1"});
    auto wheel = Wheel();
    EXPECT_EQ(wheel["goods_coin"], 1);
    EXPECT_EQ(wheel["goods_gold"], 1);
    int materials = 0, specials = 0;
    for (const auto& [goods, places] : wheel) {
        materials += goods.starts_with("item4") ? places : 0;
        specials += goods == "item1005" || goods == "item1003" || goods == "goods_mobadebris" || goods == "goods_chip"
                        ? places
                        : 0;
    }
    // With the coins and the gold these make six of the eight places; what fills the other two is
    // left open.
    EXPECT_EQ(materials, 3);
    EXPECT_EQ(specials, 1);

    // Where little is left, what has no limit fills the wheel.
    auto& won = Record<VipGameLotteryGetItemUserData>();
    for (const VipGameLotteryCfg& entry : GameDataManager::VipGameLotteryCfgs().DesList()) {
        // A limit of 0 means none. All other goods are marked as won up to their limit, so they
        // can't be drawn today.
        if (entry.daylimit() > 0) {
            won.AddAlreadyNum(entry.goodsid(), entry.daylimit());
        }
    }
    wheel = Wheel();
    EXPECT_EQ(wheel["goods_gold"], 2);
    EXPECT_EQ(wheel["goods_vip"], 1);
    // 2 + 1 + 5 are all eight places, so nothing with a limit got in.
    EXPECT_EQ(wheel["goods_coin"], 5);
    Do("clock +86400");
    // The limits count by the day, so there are more kinds on the wheel again than the three of
    // yesterday.
    EXPECT_GT(Wheel().size(), 5U);

    EXPECT_TRUE(VipGameLottery::Generate("Game0", 8).empty());
    ExpectError("奖励生成数量 不符合需要 needTotal=8, result.count=0");
}

// ---- the ranking

TEST(VipGameRanking, OfATieThePlayerIsAhead) {
    const struct {
        int score;
        // The rivals have 100 to 500. With 300 he stands before the rival who has as much, behind
        // 400 and 500, so third; 301 changes nothing about that.
        int rank;
    } cases[] = {{0, 6}, {99, 6}, {100, 5}, {300, 3}, {301, 3}, {500, 1}, {9000, 1}};
    for (const auto& each : cases) {
        VipGameInfoModel table;
        // The rows are out of order and he stands among them, so the ranks have to come from
        // UpdateScore.
        table.list = {{"a", 0, 300, 0}, {"b", 0, 100, 0}, {"me", 0, 0, 1},
                      {"c", 0, 500, 0}, {"d", 0, 200, 0}, {"e", 0, 400, 0}};
        std::vector<int> told;
        const Callback<const OnVipGameTopArgs&> listener(
            [&](const OnVipGameTopArgs& args) { told.push_back(args.rank); });
        MEventCentre::AddListener<OnVipGameTopArgs>(MEventType::VipGameRankingTop, listener);
        table.UpdateScore(each.score);
        table.UpdateScore(1); // a worse play changes nothing
        // The listener writes into a local vector, so it has to go before that vector does.
        MEventCentre::RemoveListener<OnVipGameTopArgs>(MEventType::VipGameRankingTop, listener);
        EXPECT_EQ(table.Self()->Rank, each.rank) << each.score;
        // With 0 the following 1 is the better play, and the best becomes 1; he still stays last.
        EXPECT_EQ(table.PlayerMaxScore, std::max(1, each.score));
        // That he leads is told once, other places each time.
        EXPECT_EQ(told, std::vector<int>(each.rank == 1 ? 1 : each.rank == 6 ? 0 : 2, each.rank)) << each.score;
    }
}

TEST_F(VipGamesTest, EachDayBringsNewRivals) {
    auto& rankings = Record<VipGameRankUserData>();
    rankings.UpdateUserGameScore("Game1001", 2000);
    rankings.UpdateUserGameScore("Game0", 2000);
    EXPECT_EQ(rankings.GetGameMaxScoreByID("Game1001"), 2000);
    // A result that equals the best counts as the best. In a game without any result, 0 doesn't.
    EXPECT_TRUE(MiniGameController::GetIfBestScore("Game1001", 2000));
    EXPECT_FALSE(MiniGameController::GetIfBestScore("Game1001", 1900));
    EXPECT_FALSE(MiniGameController::GetIfBestScore("Game1002", 0));
    Kill();
    // On the same day the best score outlives the end of the program; the change of day below is
    // what clears it.
    EXPECT_EQ(Record<VipGameRankUserData>().GetGameMaxScoreByID("Game1001"), 2000);
    Do("clock +86400");
    EXPECT_EQ(Record<VipGameRankUserData>().GetGameMaxScoreByID("Game1001"), 0);
    EXPECT_EQ(Record<VipGameRankUserData>().dataList.front().list.size(), 6U);
}

} // namespace
} // namespace cafe

#include "ComputersPlayer.h"

#include "characters/customers/CustomerController.h"
#include "characters/customers/CustomerUserData.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HardwareGameMatCfgs.h"
#include "engine/templates/Templates.h"
#include "hall/hunt/GameView_HardwareGame.h"
#include "hall/hunt/HardwareGameController.h"
#include "hall/hunt/HardwareGameFactory.h"
#include "hall/hunt/HardwareGameUserData.h"
#include "startup/AssetBundleManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "ui/GameViewManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

#include <csignal>
#include <set>
#include <sys/wait.h>
#include <unistd.h>

namespace cafe {

namespace {

struct HuntTest : ComputersPlayer {
    static HardwareGameController& Hunt() { return HardwareGameController::Instance(); }
    static int Plays() { return GameDataManager::Record<HardwareGameUserData>().remainTimes; }
    static HardwareGameView& Shed() {
        return GameViewManager::Instance()
            .GetActive<GameView_HardwareGame>(GameViewName::GameView_HardwareGame)
            ->View();
    }
    static bool IsHallSeen() {
        const GameViewBase& main = *GameViewManager::Instance().GetActive(GameViewName::GameView_Main);
        return main.IsOpen() && UIManager::UiCamera().View().Contains(main.GetNode().WorldPosition());
    }
    void Begin() const {
        OpenComputers();
        Play({"tap Hunt", "await Call", "step 2.1"});
    }
    // All that was found, as the bag should have it in the end.
    static std::map<std::string, std::int64_t> Due(int chipsEach = 1) {
        std::map<std::string, std::int64_t> due{{"goods_chip", Count("goods_chip")}};
        for (const DefaultGoods& material : Hunt().GetGoods(true)) {
            due["goods_chip"] += material.Count() * chipsEach;
        }
        for (const DefaultGoods& item : Hunt().GetGoods(false)) {
            due[item.GetGoodsID()] = Count(item.GetGoodsID()) + item.Count();
        }
        return due;
    }
    static void ExpectInBag(const std::map<std::string, std::int64_t>& due) {
        for (const auto& [id, count] : due) {
            EXPECT_EQ(Count(id), count) << id;
        }
    }
};

TEST_F(HuntTest, OnlyBlowsOnWholeCellsCountAndTheLastEndsIt) {
    OpenComputers();
    Play({"tap Hunt", "await Call", "step 1"});
    EXPECT_FALSE(Hunt().SpendPlayAndOpen());
    const auto cells = Shed().GridMap().GetGridsCopy();
    cells[0]->OnClick();
    EXPECT_EQ(Hunt().HandleCount(), 15); // it hasn't begun
    EXPECT_EQ(std::ranges::count(cells, 2, [](const auto& cell) { return cell->CurHP(); }),
              GameDataManager::GameSetting().hardwaregamegridhp2count());

    Do("step 1.1");
    const int strength = cells[0]->CurHP();
    for (int i = 0; i < 3; ++i) {
        cells[0]->OnClick();
    }
    EXPECT_EQ(Hunt().HandleCount(), 15 - strength);
    Play({"advert watch", "tap MoreBlows", "step 0.4", "tap Film"});
    SitOutFilm();
    EXPECT_EQ(Hunt().HandleCount(), 20 - strength);

    for (const Ref<HardwareGameGrid>& cell : cells) {
        cell->OnClick();
    }
    EXPECT_EQ(Hunt().HandleCount(), 0);
    for (const Ref<HardwareGameTreasure>& treasure : Shed().Treasures()) {
        if (!treasure) {
            continue; // it lay below the first cell, and has arrived during the film
        }
        const bool isBare = std::ranges::all_of(Shed().GridMap().GetOverlapsGrid(*treasure),
                                                [](const auto& cell) { return cell->CurHP() == 0; });
        EXPECT_EQ(treasure->GetNode().Parent()->Name() == "Flying", isBare);
    }
    const auto due = Due();
    Do("enter"); // closes the pops by their crosses
    EXPECT_TRUE(IsHallSeen());
    ExpectInBag(due);
    EXPECT_EQ(Plays(), 4);
}

TEST_F(HuntTest, ANewGuestIsIntroducedOnlyWhenItIsOver) {
    Begin();
    GameDataManager::Record<CustomerUserData>().GetOrNewCustomer("special_cus_2001")->IsCome = false;
    CustomerController::Instance().SetCusCome("special_cus_2001");
    Do("step 11");
    EXPECT_FALSE(Has("Pop_NewCusEnter"));
    Hunt().CloseView();
    Do("step 8");
    EXPECT_TRUE(Has("Pop_NewCusEnter"));
}

TEST_F(HuntTest, TheLargestTreasuresAlwaysFitAndNeverShareACell) {
    Begin();
    engine::Node& parent = *Shed().GetNode().Parent()->Parent();
    for (int round = 0; round < 20; ++round) {
        engine::Node& copy = *AssetBundleManager::Instance().MakeNode("hardwaregame", "GameView_HardwareGame", &parent);
        HardwareGameView& shed = copy.Get<GameView_HardwareGame>()->View();
        shed.StartGame(0, {{"item2004", 1}, {"item2004", 1}, {"item2002", 1}, {"item2003", 1}});
        std::set<const HardwareGameGrid*> covered;
        for (const Ref<HardwareGameTreasure>& treasure : shed.Treasures()) {
            for (const Ref<HardwareGameGrid>& cell : shed.GridMap().GetOverlapsGrid(*treasure)) {
                covered.insert(cell.Get());
            }
        }
        EXPECT_EQ(covered.size(), 12U);
        copy.DestroyNow();
    }
}

TEST_F(HuntTest, AFilmDoublesTheChipsOnceAlsoWhenItsPopIsGone) {
    for (const std::string_view way : {"watched", "left early", "pop closed"}) {
        SCOPED_TRACE(way);
        Begin();
        Do("cause finds");
        ASSERT_EQ(Hunt().GetGoods().size(), 4U);
        const auto due = Due(way == "left early" ? 1 : 2);
        Play({"await Pop_HardwareGameResultItems", "step 0.4", "tap Take", "await Pop_HardwareGameResultMaterial",
              "step 0.4"});
        Do(way == "left early" ? "advert skip" : "advert watch");
        PopBase& pop = *PopManager::Instance().GetActive(PopName::Pop_HardwareGameResultMaterial);
        EXPECT_EQ(pop.GetNode().FindDeep("Finds")->ChildCount(), 3U); // none of the hunt before
        pop.GetNode().FindDeep("Film")->Get<PreinstallButton>()->onClick();
        if (way != "pop closed") {
            SitOutFilm();
        }
        pop.Close();
        SitOutFilm();
        Do("await Computers");
        ExpectInBag(due);
    }
}

TEST_F(HuntTest, OneThatIsCutShortPaysItsFindsOrGivesThePlayBack) {
    const std::vector<const char*> way{"tap Hunt",
                                       "await Call",
                                       "step 2.1",
                                       "cause finds",
                                       "await Pop_HardwareGameResultItems",
                                       "step 0.4",
                                       "tap Take",
                                       "await Pop_HardwareGameResultMaterial"};
    for (const std::size_t end : {1U, 3U, 4U, 8U}) {
        SCOPED_TRACE(way[end - 1]);
        OpenComputers();
        const int plays = Plays();
        auto due = Due();
        for (std::size_t i = 0; i < end; ++i) {
            Do(way[i]);
            due = i == 3 ? Due() : due;
        }
        if (end == 3) {
            Play({"restart", "enter"});
        } else {
            Open();
        }
        ExpectInBag(due);
        EXPECT_EQ(Plays(), end < 4 ? plays : plays - 1);
        EXPECT_TRUE(IsHallSeen());
    }
    const auto due = Due();
    Open();
    ExpectInBag(due);
}

// The kill comes while the save thread is at the last step, so the disk may hold it or the one before.
TEST_F(HuntTest, AKillLeavesEitherThePlayOrAllItsChips) {
    const std::vector<std::vector<const char*>> steps{
        {"tap Hunt", "await Call", "step 2.1"},
        {"cause finds", "step 0.02"},
        {"await Pop_HardwareGameResultItems", "step 0.4", "tap Take"},
        {"await Pop_HardwareGameResultMaterial", "step 0.4", "tap Pop_HardwareGameResultMaterial/Panel/Close"}};
    Hold("goods_vip", 60);
    for (std::size_t last = 0; last < steps.size(); ++last) {
        SCOPED_TRACE(last);
        const int plays = Plays();
        const std::int64_t chips = Count("goods_chip");
        std::int64_t due = chips;
        Close(); // no thread may be running at a fork
        int news[2];
        ASSERT_EQ(pipe(news), 0);
        const pid_t player = fork();
        ASSERT_GE(player, 0);
        if (player == 0) {
            try {
                Open();
                GameDataSaveBufferHelper::Start(std::chrono::milliseconds(0));
                OpenComputers();
                for (std::size_t i = 0; i <= last; ++i) {
                    std::ranges::for_each(steps[i], [this](const char* line) { Do(line); });
                    due = i == 1 ? Due()["goods_chip"] : due;
                }
                if (last + 1 == steps.size()) {
                    GameDataSaveBufferHelper::WriteAll(); // this once the disk was fast enough
                }
                if (write(news[1], &due, sizeof due) > 0) {
                    pause();
                }
            } catch (...) { // the other side hears nothing, and fails
            }
            _exit(1);
        }
        close(news[1]);
        const bool hasPlayed = read(news[0], &due, sizeof due) > 0;
        close(news[0]);
        kill(player, SIGKILL);
        waitpid(player, nullptr, 0);
        ASSERT_TRUE(hasPlayed);

        Open();
        const bool isSpent = Plays() != plays;
        EXPECT_EQ(Plays(), isSpent && last > 0 ? plays - 1 : plays);
        EXPECT_EQ(Count("goods_chip"), isSpent ? due : chips);
    }
    EXPECT_GT(Count("goods_chip"), 0);
}

TEST_F(HuntTest, OneThatCannotOpenGivesThePlayBack) {
    AssetBundleManager::Instance().LoadAssetbundleAsync("hardwaregame");
    OpenComputers();
    engine::Templates::Get().Add("GameView_HardwareGame", engine::Doc::MakeMap({}));
    ExpectError("isn't a screen");
    ExpectError("加载失败");
    Do("tap Hunt");
    EXPECT_EQ(Plays(), 4);
    Answer("step 3");
    EXPECT_EQ(Plays(), 5);
    EXPECT_TRUE(IsHallSeen());
}

TEST_F(HuntTest, PlaysComeBackWithTheClockOrForAFilm) {
    Do("cause no_hunts");
    OpenComputers();
    Play({"clock off", "step 1.5"});
    EXPECT_TRUE(Has("淘硬件 0/5"));
    EXPECT_FALSE(Has("后 +1"));
    Play({"clock on", "clock +1800", "step 1.5"});
    EXPECT_TRUE(Has("淘硬件 1/5"));
    EXPECT_TRUE(Has("后 +1"));

    Play({"cause no_hunts", "tap Hunt", "step 0.4", "advert watch", "tap Film"});
    SitOutFilm();
    EXPECT_TRUE(Has("淘硬件 2/5"));
    Open();
    EXPECT_EQ(Plays(), 2);
}

TEST_F(HuntTest, TheFirstAfterALongAbsenceCostsAPlay) {
    for (const bool isMinimised : {true, false}) {
        SCOPED_TRACE(isMinimised);
        Open();
        Do("cause no_hunts");
        OpenComputers();
        if (isMinimised) {
            Play({"pause", "clock +100000", "resume"});
        } else {
            Open();
            Do("clock +100000");
            OpenComputers();
        }
        Do("tap Hunt"); // at once
        EXPECT_EQ(Plays(), 4);
    }
}

TEST_F(HuntTest, RandomTapsFindTheWayBack) {
    Begin();
    for (int seed = 1; seed < 60 && !IsHallSeen(); ++seed) {
        Do(Format("monkey 3 {}", seed));
    }
    EXPECT_TRUE(IsHallSeen());
}

TEST_F(HuntTest, RangesIncludeBothEndsAndNoWeightsGiveTheLast) {
    HardwareGameMatCfg row;
    row.set_goodscount4(7);
    row.add_scorerange("10");
    ExpectError("ScoreRange不为2");
    EXPECT_FALSE(HardwareGameMats::IsRange(row, 10));
    row.add_scorerange("20");
    for (const auto& [score, isIn] : {std::pair(9, false), {10, true}, {20, true}, {21, false}}) {
        EXPECT_EQ(HardwareGameMats::IsRange(row, score), isIn) << score;
    }
    EXPECT_EQ(HardwareGameMats::GetGoodsByPowRandom(row), DefaultGoods("item2004", 7));
}

} // namespace

} // namespace cafe

/*
 * Drives the café's computer parts through the game itself: when they open, buying the next model,
 * paying part of a price with a film, the benchmark, the ranking and the balance of the config
 * tables. The tests set goods with Hold, act through taps, direct clicks or controllers, and
 * compare the saved PcComponentUserData with what the screen shows. Tests that tap inside the
 * parts' pop call OpenComputers first. Prices and thresholds are mostly read from the tables, so
 * retuning those moves the expected values too.
 */
#include "ComputersPlayer.h"

#include "config/tables/GameSettings.h"
#include "config/tables/PcComponentCfgs.h"
#include "config/tables/PcComponentScoreCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/scene/Scene.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/computers/PCComponentLevelUpPurchaseOperation.h"
#include "hall/computers/PCRunScoreController.h"
#include "hall/computers/Pop_PCLevelUp.h"
#include "hall/computers/StackPop_GetNewPcComponent.h"
#include "hall/computers/StackPop_RunScore.h"
#include "ui/StackPopManager.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

namespace {

using enum PCComponentTypeEnum;

struct ComputersTest : ComputersPlayer {
    static PcComponentUserData& Parts() { return GameDataManager::Record<PcComponentUserData>(); }
    // Dereferences the active pop at once, so it may be called only while Pop_PCLevelUp is open.
    static Pop_PCLevelUp& Pop() { return *PopManager::Instance().GetActive<Pop_PCLevelUp>(PopName::Pop_PCLevelUp); }
    template <class T>
    static T& Stacked(StackPopEnum name) {
        return *StackPopManager::Instance().GetInstance<T>(name);
    }
    // The cost of the step from level 1 to level 2, the purchase that OpenNextProcessor leads up
    // to.
    static std::int64_t Price() { return PcComponents::Find(CPU, 2)->levelupneedcoins(); }
    // Needs the parts' pop open. The pauses let the list and then the purchase pop appear before
    // the next tap looks for them.
    void OpenNextProcessor() const { Play({"tap CPU", "step 0.4", "tap NeedBuy", "step 0.4"}); }

    // The owner passed along with every callback that these tests register.
    Object listener;
};

// One member short, both ways of opening refuse, with the default text or the caller's own.
// Reaching the number raises the event once, and opening the pop afterwards doesn't raise it
// again.
TEST_F(ComputersTest, TheyOpenOnceWithEnoughMembers) {
    PCComponentController& computers = PCComponentController::Instance();
    const int need = GameDataManager::GameSetting().unlockhardwareneedvip();
    int unlocks = 0;
    // Counts a call only if the parts already report themselves open during it. An event raised
    // too early would leave the count at 0.
    computers.onUnlockFunc.Add(&listener, [&] { unlocks += computers.IsFuncUnlock(false) ? 1 : 0; });

    Hold("goods_vip", need - 1);
    EXPECT_FALSE(computers.OpenMainPop());
    EXPECT_TRUE(Has(Format("会员达到 {} 人", need)));
    EXPECT_FALSE(computers.OpenMainPop({}, "Not yet"));
    EXPECT_TRUE(Has("Not yet"));
    EXPECT_EQ(unlocks, 0);

    Hold("goods_vip", need);
    EXPECT_EQ(unlocks, 1);
    const PCComponentRect* weakest = nullptr;
    PopManager::Instance().ClearProcess(true);
    // The callback gets the opened pop. Its answer is kept in weakest and compared after a short
    // step.
    EXPECT_TRUE(computers.OpenMainPop({&listener, [&](Pop_PCLevelUp& pop) { weakest = pop.GetLowerLevelRect(); }}));
    Do("step 0.1");
    EXPECT_EQ(weakest, Pop()._memory.Get());
    // With Memory and Disk raised past the others the answer must move on to the GPU, so the pop
    // has to look at the levels at the time of the call.
    Parts().Find(Memory)->Level = Parts().Find(Disk)->Level = 2;
    EXPECT_EQ(Pop().GetLowerLevelRect(), Pop()._gpu.Get());
    EXPECT_EQ(unlocks, 1);
}

TEST_F(ComputersTest, TwoTapsBuyOneModelAndTheListGainsTheNext) {
    OpenComputers(130); // the third model could be had as well
    Hold("goods_gold", 50000);
    Hold("goods_chip", 100);
    std::string heard;
    MEventCentre::AddListener<OnPCComponentLevelUpArgs>(
        MEventType::OnPCComponentLevelUp,
        {&listener, [&](const OnPCComponentLevelUpArgs& args) { heard += Format("{} {};", args.itemID, args.level); }});
    const std::int64_t score = Parts().RunScore;
    OpenNextProcessor();
    const engine::Node& list = *engine::Scene::Get().Root().FindDeep("Models");
    // The height with two models listed, to be compared once the third has joined them.
    const float two = list.Size().y;
    PreinstallButton& buy = *engine::Scene::Get().Root().FindDeep("Able")->Find("Buy")->Get<PreinstallButton>();
    // Two clicks with no step between them: the second arrives before a frame could take the
    // button away. The purchase itself has to refuse it.
    buy.onClick();
    buy.onClick();
    // A second purchase would add another entry here, take the price twice and leave 80 chips
    // instead of 90.
    EXPECT_EQ(heard, "PC_CPU_2 2;");
    EXPECT_EQ(Coins(), 50000 - Price());
    EXPECT_EQ(Count("goods_chip"), 90);
    EXPECT_GT(Parts().RunScore, score);

    // Lets the purchase play out and closes the panel over the list before the rows are read.
    Play({"step 5", "tap StackPop_HasGetNewComponentPanel/Panel/Close", "step 1.1"});
    std::string states;
    for (const auto* const item :
         Stacked<StackPop_GetNewPcComponent>(StackPopEnum::StackPop_GetNewPcComponent).Items()) {
        states += Format("{} ", engine::EnumName(item->_Rect->State()));
    }
    // Level 1 is left behind, level 2 is in use, and the third row is the next one for sale.
    EXPECT_EQ(states, "Obsolute Using NeedBuy ");
    EXPECT_GT(list.Size().y, two + 100); // the pop grows with its list
    // The node is as high as its content, so no row is cut off.
    EXPECT_EQ(list.Size().y, list.Get<engine::RecyclingList>()->Content().Size().y);
}

TEST_F(ComputersTest, BehindTheLastModelThereIsNothingToBuy) {
    // Levels count from 1, so the number of rows is also the highest level. It is set before the
    // pop opens, which then shows the processor as finished.
    const int top = Parts().Find(CPU)->Level = ExtendMethods::CountOf(PcComponents::Find(CPU));
    OpenComputers();
    EXPECT_EQ(PCComponentController::GetCurrentCanUnlockCount(), 1); // the graphics card
    EXPECT_FALSE(Pop()._cpu->GetNode().Find("Up")->IsActive());
    // Goes past the hidden button: the operation has to refuse by itself and leave the level
    // alone.
    EXPECT_FALSE(PCComponentLevelUpPurchaseOperation(CPU, true).Purchase());
    EXPECT_EQ(Level(CPU), top);
    Play({"tap CPU", "step 0.4"});
    EXPECT_TRUE(Has("Using"));
    EXPECT_FALSE(Has("NeedBuy"));
}

// Four purses against a price in coins and 10 chips: just enough coins for the offer, too few
// coins, a chip too few, and the full price, which needs no film.
TEST_F(ComputersTest, AFilmIsOfferedOnlyWhereCoinsAloneAreShort) {
    OpenComputers();
    Play({"tap CPU", "step 0.4"});
    // The least number of coins with which a film is offered. Integer division drops the fraction:
    // 50 percent of 1005 would give 502. The refused case lies two coins lower, so that rounding
    // by one doesn't decide it.
    const std::int64_t share = Price() * PcComponents::Find(CPU, 2)->videofixcoin() / 100;
    for (const auto& [coins, chips, isOffered] :
         {std::tuple(share, 10, true), {share - 2, 10, false}, {share, 9, false}, {Price(), 10, false}}) {
        Hold("goods_gold", coins);
        Hold("goods_chip", chips);
        Play({"tap NeedBuy", "step 0.4"});
        EXPECT_EQ(Has("看短片补差价"), isOffered) << coins << " coins, " << chips << " chips";
        // The pop is still open while the coins rise to the full price, and the offer has to go
        // without a new tap.
        Hold("goods_gold", Price());
        Do("step 0.1");
        EXPECT_FALSE(Has("看短片补差价")) << "the hall has earned the rest meanwhile";
        // Puts the purchase pop away, so that the next round can tap NeedBuy again.
        Do("tap 320 1120");
    }
}

// A skipped film changes neither level nor coins. A watched one buys the model it was started for,
// whatever the pop shows by then, and adds no more than is still missing.
TEST_F(ComputersTest, AFilmPaysForItsOwnModelAndNeverMoreThanThePrice) {
    OpenComputers();
    Hold("goods_gold", Price() - 1);
    Hold("goods_chip", 10);
    OpenNextProcessor();
    Play({"advert skip", "tap Able/Film"});
    SitOutFilm();
    EXPECT_EQ(Level(CPU), 1);
    EXPECT_EQ(Coins(), Price() - 1);

    // While the next one runs, the café earns, and the pop is closed and shows another part.
    Play({"step 3", "advert watch"});
    engine::Scene::Get().Root().FindDeep("Able")->Find("Film")->Get<PreinstallButton>()->onClick();
    Do("step 0.1");
    ASSERT_TRUE(Has("FilmScreen"));
    // The coins now cover the price without help. A film that added the one coin missing at its
    // start would leave 71 in the end.
    Hold("goods_gold", Price() + 70);
    StackPopManager::Instance().ClosePeekByClickMask();
    // The closed pop is filled with graphics cards and one is picked. A purchase that read its
    // part from the pop when the film ends would raise the GPU.
    Stacked<StackPop_GetNewPcComponent>(StackPopEnum::StackPop_GetNewPcComponent).SetData(GPU);
    Stacked<StackPop_GetNewPcComponent>(StackPopEnum::StackPop_GetNewPcComponent)
        .Items()
        .back()
        ->_Rect->_OpenComponentInfo->Click();
    SitOutFilm();
    EXPECT_EQ(std::pair(Level(CPU), Level(GPU)), std::pair(2, 1));
    // Price + 70 less the full price leaves 70, and the 10 chips are spent as well.
    EXPECT_EQ(Coins(), 70);
    EXPECT_EQ(Count("goods_chip"), 0);
}

TEST_F(ComputersTest, OnlyABenchmarkThatGetsToItsEndCounts) {
    OpenComputers();
    // A mark that no finished run would leave: the last line expects more than 900.
    Parts().RunScore = 1;
    Do("tap Benchmark");
    auto& benchmark = Stacked<StackPop_RunScore>(StackPopEnum::StackPop_RunScore);
    int completed = 0;
    benchmark.onRunscoreComplete.Add(&listener, [&] { ++completed; });
    // Five seconds in, a tap beside the benchmark mustn't close it. Close() then breaks the run
    // off.
    Play({"step 5", "tap 320 1120"});
    EXPECT_TRUE(benchmark.IsOpen());
    benchmark.Close();
    // Seven more seconds make twelve since the first start, longer than a whole run, so an
    // abandoned run that went on would show here. The second run isn't over after 10 seconds but
    // is after 11.
    Play({"step 7", "tap Benchmark", "step 10"});
    EXPECT_EQ(Parts().RunScore, 1);
    EXPECT_EQ(completed, 0);
    Do("step 1");
    EXPECT_EQ(completed, 1);
    EXPECT_GT(Parts().RunScore, 900);
}

// With 3000 points against 9000, 5000, 3000, 2000 and 1000 the player takes third place, his equal
// fourth and 2000 the fifth, which pushes 1000 off the list. Five better rivals keep him out, and
// with none he is alone on it.
TEST_F(ComputersTest, ThePlayerRanksBeforeHisEqual) {
    OpenComputers();
    struct Case {
        std::vector<std::int64_t> rivals;
        const char *place, *lastRow;
    };
    Parts().RunScore = 3000;
    for (const Case& each :
         {Case{{9000, 5000, 3000, 2000, 1000}, "排名第 3", "2000"},
          Case{{9000, 8000, 7000, 6000, 5000}, "还没进前五", "5000"}, Case{{}, "排名第 1", "3000"}}) {
        Parts().targetsScore = each.rivals;
        StackPopBase& ranking = *StackPopManager::Instance().Open(StackPopEnum::StackPop_RankingList);
        Do("step 0.4");
        EXPECT_TRUE(Has(each.place)) << each.place;
        EXPECT_TRUE(Has(each.lastRow)) << each.lastRow;
        EXPECT_FALSE(Has("1000"));
        // Closed so that the next Open fills the list from the new rivals.
        ranking.Close();
    }
}

// Whatever a test draws: the first parts are enough for a while, then they aren't, and models on sale always help.
TEST_F(ComputersTest, ThePenaltyComesAfterTheyOpenAndCanAlwaysBeCured) {
    // The score of the best models that are on sale, and no further than a level.
    const auto reach = [](int top) {
        std::int64_t sum = 0;
        for (const PCComponentTypeEnum type : {CPU, GPU, Memory, Disk}) {
            const auto onSale = ExtendMethods::Where(PcComponents::Find(type), [top](const PcComponentCfg* model) {
                return model->level() <= top && ConditionHelper::IsMeetCondition(model->unlocks());
            });
            sum += ExtendMethods::ToLong(onSale.back()->scorerange(0));
        }
        return sum;
    };
    const auto tiers = GameDataManager::PcComponentScoreCfgs().GetListCopy();
    const int opening = GameDataManager::GameSetting().unlockhardwareneedvip();
    EXPECT_LT(Count("goods_chip"), 10); // the first ten are dug up
    Hold("goods_vip", opening);
    EXPECT_TRUE(ConditionHelper::IsMeetCondition(PcComponents::Find(CPU, 2)->unlocks()));
    // At the opening the level 1 parts reach the average. The next tier asks for more than they
    // give, and it begins before the member count has doubled: with an opening at 100, below 200.
    EXPECT_GE(reach(1), PCRunScoreController::Instance().GetAverageScore());
    EXPECT_LT(reach(1), tiers[1]->score());
    EXPECT_LT(tiers[1]->needvip(), 2 * opening);
    for (std::size_t i = 1; i < tiers.size(); ++i) {
        // Moves the member count to where the tier begins, so that reach counts just the models on
        // sale at that moment.
        Hold("goods_vip", tiers[i]->needvip());
        EXPECT_GE(reach(99), tiers[i]->score()) << tiers[i]->id();
    }
    // The member count is still that of the last tier here.
    EXPECT_GT(reach(99), ExtendMethods::ToLong(tiers.back()->targetscore1(1))) << "the best stay the best";
}

} // namespace

} // namespace cafe

/*
 * Follows an errand from the offer through the wait to its award, with restarts, a sudden end and
 * a changed clock in between. Some tests talk to the runner on screen, others call
 * ExpatriatesMissionOperation directly and look at the saved ExpatriatesUserData. An errand is in
 * that list from its acceptance until it is claimed, and the award must arrive once for each
 * completion.
 */
#include "HallPlayer.h"

#include "api/Expatriates.h"
#include "characters/errands/ExpatriateObserver.h"
#include "characters/errands/ExpatriatesFactory.h"
#include "characters/errands/ExpatriatesMissionOperation.h"
#include "characters/errands/ExpatriatesUserData.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"

namespace cafe {
namespace {

// With ten members only the first errand is on offer.
struct ErrandTest : HallPlayer {
    static constexpr const char* kErrand = "expat_1001";
    // The path of the bubble over the first runner's head, which is awaited and tapped to talk to
    // him.
    static constexpr const char* kCall = "Expatriates_0/Overhead/Bubbles/Styles/ExclamationBubble";

    ErrandTest() {
        Do("visitors off");
        Do("cause regulars");
        Do("goods goods_vip +10");
    }

    static const ExpatriatesCfg& Row() { return *GameDataManager::ExpatriatesCfgs().FindConfig(kErrand); }
    // The count of the first award. The tests compare it with coins, so that award has to be paid
    // in coins.
    static std::int64_t Award() { return GoodsFactory::Convert(Row().awards(0)).Count(); }
    static ExpatriatesUserData& Errands() { return GameDataManager::Record<ExpatriatesUserData>(); }
    static ExpatriatesFactory& Runners() { return *GameFactoryManager::Find<ExpatriatesFactory>(); }

    // Waits for the runner's bubble, goes back to the hall in case something else is open, and
    // taps it. The last step lets his pop open.
    void TalkToHim() const {
        Do(Format("await {}", kCall));
        Do("enter");
        Do(Format("tap {}", kCall));
        Do("step 0.5");
    }
    // Moves the clock one second past the end of an errand accepted just now: a wait of 3600 gives
    // clock +3601.
    void Wait() const { Do(Format("clock +{}", Row().waittime() + 1)); }
};

TEST_F(ErrandTest, HeLeavesReturnsAndPaysOnceThoughTheGameIsClosedInBetween) {
    TalkToHim();
    Do("tap Close");
    EXPECT_TRUE(Errands().GetList().empty());
    TalkToHim(); // turned down, he comes again
    Do("tap Accept");
    // The button is gone after the first tap, so an errand can't be accepted twice.
    EXPECT_FALSE(Tap("Accept"));
    Do("step 5");
    EXPECT_EQ(Runners().SpawnCusAmount(), 0);
    // Kept as a number, because the restart below loads the records anew.
    const std::int64_t end = Errands().GetList().at(0).EndStamp;

    Open();
    Do("cause regulars");
    GameObserverManager::Find<ExpatriateObserver>()->SetCreateExpatriateSoon(); // as a late timer would
    Do(Format("clock {}", end + 1));
    TalkToHim();
    Do("tap Close"); // what he has brought isn't lost
    TalkToHim();
    const std::int64_t before = Coins();
    Do("tap Claim");
    // A second claim finds no button. The coins are compared after another restart, so a payment
    // that wasn't saved would show.
    EXPECT_FALSE(Tap("Claim"));
    Open();
    EXPECT_EQ(Coins(), before + Award());
    EXPECT_TRUE(Errands().GetList().empty());
    EXPECT_TRUE(api::Expatriates::Get().IsCompeted(kErrand));
}

// Whichever moment of the claim a sudden end leaves on the disk, it has either the errand or its award.
TEST_F(ErrandTest, AKillNeitherLosesNorDoublesTheAward) {
    const std::int64_t before = Coins();
    ASSERT_TRUE(ExpatriatesMissionOperation(kErrand).AcceptMission());
    Open();
    // Exactly the end and not a second later: the claim must already work.
    Do(Format("clock {}", Errands().GetList().at(0).EndStamp));
    std::vector<fs::path> leftovers;
    // Copies the saves beside themselves, as -0 and then -1, since the size is read before the new
    // path is added.
    const auto keep = [&] {
        leftovers.emplace_back(Format("{}-{}", options.saves.string(), leftovers.size()));
        CopyAsAtOneMoment(options.saves, leftovers.back());
    };
    ASSERT_TRUE(ExpatriatesMissionOperation(kErrand).CompleteMission());
    // The first copy is taken right after the claim, the second once the buffered records have
    // been written.
    keep();
    Do("step 2");
    GameDataSaveBufferHelper::WriteAll(); // as its thread does within a second
    keep();
    for (const fs::path& left : leftovers) {
        // The game is closed before its folder is replaced, so that it can't write into the
        // restored copy.
        Close();
        fs::remove_all(options.saves);
        fs::rename(left, options.saves);
        Open();
        // An empty list must go with the paid award, a remaining errand with the old coins. Any
        // other pair would be a loss or a double payment.
        EXPECT_EQ(Coins(), Errands().GetList().empty() ? before + Award() : before) << left;
    }
    EXPECT_TRUE(Errands().IsCompeted(kErrand));
}

// Acceptance and claim both need a known time. Two rounds of the same errand check the last second
// before the end, the end itself, and a second claim.
TEST_F(ErrandTest, NothingBeginsOrIsPaidBeforeItsTimeOrWithoutTheClock) {
    const ExpatriatesMissionOperation errand(kErrand);
    const std::int64_t before = Coins();
    Do("clock off");
    EXPECT_FALSE(errand.AcceptMission());
    EXPECT_TRUE(Errands().GetList().empty());
    TalkToHim();
    Do("tap Accept");
    Do("step 5");
    EXPECT_FALSE(Has("Pop_Expatriates"));
    EXPECT_TRUE(Errands().GetList().empty()) << "he takes it for a no";
    Do("clock on");
    EXPECT_FALSE(ExpatriatesMissionOperation("expat_0").AcceptMission());

    for (int run = 1; run <= 2; ++run) {
        ASSERT_TRUE(errand.AcceptMission());
        // One second remains: of a wait of 3600, 3599 have passed.
        Do(Format("clock +{}", Row().waittime() - 1));
        EXPECT_FALSE(errand.AcceptMission()) << "it would begin anew";
        EXPECT_EQ(api::Expatriates::Get().SecondsUntilFirstReturns(), 1);
        EXPECT_FALSE(errand.CompleteMission());
        Do("clock +1");
        // The errand is due by now, but without the clock it can't be claimed, and the time left
        // is unknown instead of 0.
        Do("clock off");
        EXPECT_FALSE(errand.CompleteMission());
        EXPECT_FALSE(api::Expatriates::Get().SecondsUntilFirstReturns());
        Do("clock on");
        EXPECT_TRUE(errand.CompleteMission());
        EXPECT_FALSE(errand.CompleteMission());
        // One award more per round: before + Award() after the first, before + 2 * Award() after
        // the second.
        EXPECT_EQ(Coins(), before + run * Award());
    }
    // Completed twice, yet listed once.
    EXPECT_EQ(Errands().CompleteExpatriates, std::vector<std::string>{kErrand});
}

TEST_F(ErrandTest, HeReturnsInTimeThoughTheClockWentBackAndNobodyLooksAtHisPage) {
    ASSERT_TRUE(ExpatriatesMissionOperation(kErrand).AcceptMission());
    // A day back. Wait then adds the errand's length to the earlier time, which is still almost a
    // day short of the first EndStamp. The call comes only if the end is moved along with the
    // clock.
    Do("clock -86400");
    Do("step 2");
    Wait();
    Do(Format("await {}", kCall));
}

TEST_F(ErrandTest, HisOpenRowGoesOnWhileTheGameIsMinimised) {
    ASSERT_TRUE(ExpatriatesMissionOperation(kErrand).AcceptMission());
    Do("enter");
    Do("tap Missions");
    Do("tap Tag_3");
    Do("step 0.5");
    EXPECT_TRUE(Has("进行中"));
    Do("pause");
    // The errand ends while the game is paused. The open row has to change shortly after resume,
    // without being opened again.
    Wait();
    Do("resume");
    Do("step 0.1");
    EXPECT_FALSE(Has("进行中"));
    Do("tap Claim");
    EXPECT_TRUE(Errands().GetList().empty());
}

TEST_F(ErrandTest, WhoseAwardIsTakenElsewhereStopsCallingAndGoes) {
    ASSERT_TRUE(ExpatriatesMissionOperation(kErrand).AcceptMission());
    Wait();
    Do(Format("await {}", kCall));
    // A Ref, which turns empty when the node is destroyed. That is how the last line sees that he
    // has gone.
    const Ref<ExpatriatesNode> runner = Runners().First();
    // Claimed past the runner: his bubble must stop answering at once, and he has two seconds to
    // leave.
    ASSERT_TRUE(ExpatriatesMissionOperation(kErrand).CompleteMission());
    Do("step 0.1");
    EXPECT_FALSE(Tap(kCall));
    Do("step 2");
    EXPECT_FALSE(runner);
}

TEST_F(ErrandTest, AnUnknownErrandKeepsNobodyOut) {
    ExpectError("外派人员读取配置失败");
    EXPECT_EQ(Runners().SpawnExpatriates("expat_0"), nullptr);
    // The failed runner isn't counted, so he doesn't take the place of a real one.
    EXPECT_EQ(Runners().SpawnCusAmount(), 0);
}

} // namespace
} // namespace cafe

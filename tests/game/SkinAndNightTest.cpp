/*
 * Plays the hall's skin and the all-night event by commands and taps, then checks the records, the
 * in-game clock and what the scene shows. One fixture, with visitors switched off, serves both
 * groups of tests. The last test needs no taps: it fills in a prize by hand and draws from it.
 */
#include "HallPlayer.h"

#include "config/tables/HallSkinCfg.h"
#include "hall/allnight/AllNightLotteryCfgs.h"
#include "hall/decorations/HallSkinUserData.h"
#include "hall/time/InGameTime.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

#include <set>

namespace cafe {
namespace {

struct QuietHall : HallPlayer {
    QuietHall() {
        Do("visitors off");
        Do("cause regulars");
    }
};

using SkinTest = QuietHall;

TEST_F(SkinTest, ItTakesMembersAndAWholeFilmAndIsWornUntilSwitchedOff) {
    auto& skins = GameDataManager::Record<HallSkinUserData>();
    const HallSkinCfgItem& skin = *GameDataManager::HallSkinCfg().FindConfig("Skin1001");
    const std::string floor = HallSkins::GetItemPrefabByDecType(skin, "Ground");
    const auto choose = [this](const char* button) {
        Do("tap Skin");
        Do("step 0.5");
        Do(Format("tap {}", button));
        Do("step 1");
        Do("enter"); // past the film, or the transition
    };
    // Members add up from case to case. With 149 more, a watched film gives no skin; with 150, a
    // skipped film gives none; the same 150 and a watched film give it.
    const struct {
        int moreMembers;
        const char* film;
        bool isHeld;
    } cases[] = {{149, "watch", false}, {1, "skip", false}, {0, "watch", true}};
    for (const auto& each : cases) {
        if (each.moreMembers > 0) {
            Do(Format("goods goods_vip +{}", each.moreMembers));
        }
        Do("step 2"); // the next film has to load
        Do(Format("advert {}", each.film));
        choose("Film");
        EXPECT_EQ(skins.GetBuySkin() != nullptr, each.isHeld) << each.moreMembers;
    }
    EXPECT_FALSE(Has(floor));
    choose("SwitchOn");
    EXPECT_TRUE(Has(floor));
    choose("Film");
    EXPECT_FALSE(Has(floor));

    EXPECT_FALSE(Has("霓虹之夜")) << "the time stands in its place";
    choose("SwitchOn");
    // A whole term is added on top of the seconds already played since the film, so the clock
    // lands past the end.
    Do(Format("clock +{}", skin.usetime()));
    Do("step 1.5");
    EXPECT_TRUE(Has("霓虹之夜"));
    EXPECT_FALSE(Has(floor)) << "its time is over";
}

TEST_F(SkinTest, AClockThatIsBehindAtTheStartDoesNotShortenIt) {
    constexpr std::int64_t kBehind = 5 * 86'400;
    const std::int64_t now = std::stoll(Do("clock"));
    const std::string end = std::to_string(now + 3600);
    GameDataManager::Record<HallSkinUserData>().SetBuySkin("Skin1001", end);
    // Seen from five days back, the end is 432000 + 3600 = 435600 seconds away. The stored end
    // must come through the restart unchanged, and at the true time an hour is still left.
    Do(Format("clock {}", now - kBehind));
    Do("restart");
    Do("enter");
    auto& skins = GameDataManager::Record<HallSkinUserData>();
    ASSERT_NE(skins.GetBuySkin(), nullptr);
    EXPECT_EQ(skins.GetBuySkin()->ExpirationTime, end);
    Do(Format("clock {}", now));
    EXPECT_NE(skins.GetBuySkin(), nullptr);
}

using AllNightTest = QuietHall;

TEST_F(AllNightTest, EveryAnswerEndsInTheMorningAndCostsNothing) {
    int& nights = GameDataManager::Record<DailyUserData>()._DailyAllNight.RemainTimes;
    // With no night left, Stay keeps the pop open beyond the four seconds, and it takes the enter
    // to reach the morning.
    const struct {
        int nights;
        const char* button;
        bool endsSoon;
    } cases[] = {{1, "Stay", true}, {1, "Cancel", true}, {0, "Stay", false}};
    for (const auto& each : cases) {
        SCOPED_TRACE(Format("{} {}", each.button, each.nights));
        nights = each.nights;
        // The case before ended at eight, so the clock is set to 22:00 again.
        InGameTimeController::Instance().SetTime(22 * 3600);
        Do("cause allnight");
        Do("step 0.5");
        Do(Format("tap {}", each.button));
        Do("step 4");
        EXPECT_EQ(PopManager::Instance().IsOpening(PopName::Pop_AllNight), !each.endsSoon);
        Do("enter");
        EXPECT_EQ(InGameTimeController::Instance().Now().Hour, 8);
        EXPECT_EQ(nights, each.nights);
    }
}

TEST_F(AllNightTest, APrizeIsDrawnNoMoreOftenThanItMayAndItsCountStaysBelowTheUpperBound) {
    AllNightLotteryCfg prize;
    prize.ID = "coins";
    prize.ItemID = "goods_gold";
    prize.Pow = 1;
    prize.LoopTimes = 2;
    EXPECT_FALSE(prize.GenerateAward());
    prize.ItemValue = {"5", "8"};
    std::set<std::int64_t> counts;
    // LoopTimes = 2 doesn't limit draws from the prize itself; the limit shows in the table's
    // Generate below.
    for (int i = 0; i < 100; ++i) {
        counts.insert(prize.GenerateAward()->Count());
    }
    EXPECT_EQ(counts, (std::set<std::int64_t>{5, 6, 7}));

    const AllNightLotteryCfgs prizes({prize});
    EXPECT_TRUE(prizes.Generate(0).empty());
    // The table's one prize may come twice, so a request for three yields two and an error, which
    // has to be announced before the draw.
    ExpectError("needTotal=3, result.count=2");
    EXPECT_EQ(prizes.Generate(3).size(), 2U);
}

} // namespace
} // namespace cafe

/*
 * Checks the arithmetic of income on small tables of its own, mostly by calling the award
 * functions with a time of the test's choosing instead of waiting for it. The fixture writes the
 * tables, starts a run that reads them, agrees on the server's time and only then fills in the
 * city, its floors and its manager. Floor 0 makes 33 diamonds in 120 seconds, and most expected
 * numbers follow from that. A long random run then checks that no order of claims, setbacks of the
 * clock and restarts pays twice. The last test leaves the small tables and goes through the real
 * ones.
 */
#include "../goods/GoodsWorld.h"

#include "branches/income/SubbranchFormula.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/tables/SubbranchCfgs.h"
#include "core/GetServerTime.h"
#include "engine/files/Bundles.h"
#include "game/Game.h"

#include <random>

namespace cafe {

namespace {

using Income = SubbranchPlaceAwardUtility;

constexpr std::int64_t kStart = 1'800'000'000;

// One city with two floors and two rivals. Mei runs the ground floor and is good at nothing else.
struct IncomeTest : GoodsWorld {
    IncomeTest() {
        // The floors stand in reverse order, so they have to be found by FloorIndex and not by
        // place. Floor 0 makes 1.5^3 + 10 * 3 = 33.375, so 33, in 600 / (3 + 2) = 120 seconds at
        // level 3. Floor 1 makes 1 + 9 = 10 in 60 seconds at level 1.
        Json("SubbranchCfgs", R"({"subbranchCfgs": [{"ID": "cd", "OrderInMap": 0, "AllowStorefrontID": ["net"],
            "FlagshipCfgs": [
                {"FloorIndex": 1, "IncomeX": "1", "IncomeY": "9", "ProductiontimeX": "60", "ProductiontimeY": "0"},
                {"FloorIndex": 0, "IncomeX": "1.5", "IncomeY": "10", "ProductiontimeX": "600", "ProductiontimeY": "2"}],
            "EnemyCfgs": [{"ID": "e1", "PKID": "p1", "BenefitDiamond": 2, "BenefitLimit": 5000},
                          {"ID": "e2", "PKID": "p2", "BenefitDiamond": 3, "BenefitLimit": 100}],
            "PkDebrisCfgs": [{"MaxPkNum": 5, "ResetCD": 100}]}]})");
        Json("SubbranchSettingsCfgs", R"({"subbranchSettingsCfgs": [{"OfflineAwardSecond": 600}]})");
        Json("StorefrontCfgs",
             R"({"storefrontCfgs": [{"ID": "net", "StoreType": 1}, {"ID": "hotel", "StoreType": 2}]})");
        Json("ShopManagerCfgs", R"({"shopManagerCfgs": [
            {"ID": "mei", "UnlockGoodsID": "contract", "Lv": [{"Level": 1, "SkillBenefitType": 2, "SkillBenefitValue": 1300}]}]})");
        // The tables must be written before this run begins, and the records filled in after it,
        // or they would belong to the run before.
        NextRun();
        GetServerTime::Instance().Agree(kStart);
        Subbranch::User().cities.emplace_back(*Subbranch::GetCityConfig(0));
        City().storefronts = {{.level = 3, .index = 0, .hasBuild = true, .id = "net"},
                              {.level = 1, .index = 1, .hasBuild = true, .id = "hotel"}};
        City().offlineTime = kStart;
        // Both floors are paid up to kStart, the same moment at which the time away begins, so
        // income in the tests counts from there.
        Paid(0) = Paid(1) = kStart;
        Managers().AddShopManager("mei");
        // The table calls the city "cd", but its placing goes by "ChengDu". The incomes below show
        // that this finds city 0.
        Managers().placing = {{.city = "ChengDu", .floor = 0, .id = "mei"}};
    }

    static SubbranchUserData_City& City() { return *Subbranch::GetCityUserData(0); }
    // A reference, so the tests both read and set the moment up to which a floor has been paid.
    static std::int64_t& Paid(int floor) { return Subbranch::GetStoreFrontAwardUserData(0, floor)->lastGetAwardTime; }
    static SubbranchShopManagerUserData& Managers() { return SubbranchShopManagerUtility::User(); }
    static std::int64_t Diamonds() { return GoodsBagUtility::Diamond().GetGoodsCount(); }
    static void Buy(int rivals) {
        City().beatEnemys.assign(static_cast<std::size_t>(rivals), {EnemyStoreState::Buy, "", true});
    }
};

TEST_F(IncomeTest, NumbersOfAFloor) {
    struct Case {
        float x, y;
        int level;
        std::int64_t one, second;
    };
    // The counts fit x^level + y * level, and the seconds x / (level + y). Halves go to the even
    // neighbour: 2.5 gives 2, 3.5 gives 4, 37.5 gives 38 and 22.5 gives 22. The sum is a float, so
    // 600^3 + 6 comes out as 216000000. What is too large for the count ends at its maximum and
    // doesn't wrap round.
    for (const Case& each : {Case{1.5F, 10, 3, 33, 0},
                             {2, 0.25F, 2, 4, 1},
                             {2.5F, 0, 1, 2, 2},
                             {3.5F, 0, 1, 4, 4},
                             {600, 2, 3, 216000000, 120},
                             {75, 0, 2, 5625, 38},
                             {45, 0, 2, 2025, 22},
                             {10, 0, 30, std::numeric_limits<std::int64_t>::max(), 0}}) {
        SCOPED_TRACE(each.x);
        EXPECT_EQ(SubbranchFormula::FormulaOne(each.x, each.y, each.level), each.one);
        EXPECT_EQ(SubbranchFormula::FormulaSecond(each.x, each.y, each.level), each.second);
    }
    EXPECT_EQ(SubbranchFormula::GetPerAwardWithBuff(0, 0), 33);
    City().storefronts[0].id = "hotel"; // where Mei's skill counts
    // The skill is for StoreType 2, which "hotel" has and "net" has not. 33 and 1.3 times 33 make
    // 75.9, and the fraction is dropped.
    EXPECT_EQ(SubbranchFormula::GetPerAwardWithBuff(0, 0), 75);
}

TEST_F(IncomeTest, AwayItComesFromFloorsWithAManagerAndFromBoughtRivals) {
    City().doubleAwardEndTimeStamps = kStart + 1800;
    Buy(1);
    // Reckons the bought rival from kStart on. Without it the rate at which he earns would not be
    // set.
    Income::UpdateAllEnemyStoreBenifet(kStart);
    struct Case {
        std::int64_t seconds, floors, rivals;
    };
    // Floor 0 makes 33 / 120 = 0.275 a second. 1800 doubled seconds give 990, and 1800 plain ones
    // add 495 to make 1485. A year stops at twelve hours, 43200 * 0.275 = 11880. The rival makes 2
    // a second up to his limit of 5000, and a clock that went back gives 0.
    for (const Case& each :
         {Case{0, 0, 0}, {-5000, 0, 0}, {1800, 990, 3600}, {3600, 1485, 5000}, {86400 * 366, 11880, 5000}}) {
        SCOPED_TRACE(each.seconds);
        EXPECT_EQ(Income::GetCityFloorOfflineAward(0, kStart + each.seconds), each.floors);
        EXPECT_EQ(Income::GetPerCityEnemyStoreAwardTargetTime(0, kStart + each.seconds), each.rivals);
    }
    Buy(2); // what the first earned so far is kept, and the second adds from now on
    Income::UpdateAllEnemyStoreBenifet(kStart + 1000);
    // 1000 seconds at 2 are kept, and 10 seconds at 2 + 3 make 50 more. At the new rate for the
    // whole time it would be 5050.
    EXPECT_EQ(Income::GetPerCityEnemyStoreAwardTargetTime(0, kStart + 1010), 2050);
}

TEST_F(IncomeTest, ATapTakesAtMostOneCycle) {
    struct Case {
        int floor;
        std::int64_t seconds, amount, left; // left: seconds of the next cycle that have already passed
        bool isWindowOpen = false, isDoubled = false;
    };
    // 390 seconds pay one cycle, not three, and leave 30 where there is a manager. Floor 1 has
    // none, so its surplus is forgotten. Half a cycle pays 16. After 1 second there is nothing to
    // pay, and the second must not be lost. An open window and a doubled claim make 33 * 4 = 132
    // for a full cycle, but only 16 * 2 = 32 for half of one.
    for (const Case& each : {Case{0, 1, 0, 1},
                             {0, 60, 16, 0},
                             {0, 120, 33, 0},
                             {0, 390, 33, 30},
                             {1, 190, 10, 0},
                             {0, 120, 66, 0, true},
                             {0, 120, 132, 0, true, true},
                             {0, 60, 32, 0, true, true}}) {
        SCOPED_TRACE(each.seconds);
        Paid(each.floor) = kStart;
        // The window ends in the very second of the claim, which still counts as open.
        City().doubleAwardEndTimeStamps = each.isWindowOpen ? kStart + each.seconds : 0;
        const std::int64_t before = Diamonds();
        EXPECT_EQ(Income::ClaimAward(0, each.floor, each.isDoubled, kStart + each.seconds), each.amount);
        EXPECT_EQ(Diamonds() - before, each.amount);
        EXPECT_EQ(kStart + each.seconds - Paid(each.floor), each.left);
    }
}

TEST_F(IncomeTest, WhatIsBuiltBeginsToEarnWhenItIsDone) {
    // While a floor is built, the time up to which it is paid lies ahead, at the end of the work.
    City().storefronts[0].buildEndTime = Paid(0) = kStart + 1000;
    for (const std::int64_t now : {kStart + 10, kStart + 999}) {
        EXPECT_EQ(Income::ClaimAward(0, 0, false, now), 0);
        EXPECT_EQ(Income::GetTotalOfflineAwardTipViewAmountAndReset(0, now), 0);
        EXPECT_EQ(Income::ClaimCityOfflineAwardAllFloor(0, now), 0);
        EXPECT_EQ(Income::WordMapClaimTotalAward(0, false, now), 0);
        // A claim that pays nothing must not pull this back to now, or the floor would earn during
        // its work.
        EXPECT_EQ(Paid(0), kStart + 1000);
    }
    // The time away began at kStart, yet only the 120 seconds since the work ended count, which is
    // one cycle.
    EXPECT_EQ(Income::GetCityFloorOfflineAward(0, kStart + 1120), 33);
}

TEST_F(IncomeTest, WhatWasLaidByOutlastsItsManager) {
    // 3600 seconds at 0.275 are laid by here. After that they are a sum in the record and need no
    // manager, while the next hour without one adds nothing.
    EXPECT_EQ(Income::GetTotalOfflineAwardTipViewAmountAndReset(0, kStart + 3600), 990);
    Managers().placing.clear();
    EXPECT_EQ(Income::GetTotalOfflineAwardAmount(0, kStart + 7200), 990);
    EXPECT_EQ(Income::ClaimCityOfflineAwardAllFloor(0, kStart + 7200), 990);
    EXPECT_EQ(Income::GetTotalOfflineAwardAmount(0, kStart + 9999), 0);
}

// Whatever the player does and the clock says: what waits is paid once, and never more than the stores can have made.
TEST_F(IncomeTest, EveryDiamondIsPaidOnce) {
    GoodsBagUtility::Diamond().Add(1);
    Buy(1);
    Income::UpdateAllEnemyStoreBenifet(kStart);
    std::int64_t now = kStart, passed = 0, paid = 1;
    // The seed is fixed and pick takes a plain remainder, so the same steps come in each run and a
    // failing step can be found again by its number.
    std::mt19937 random(5);
    const auto pick = [&](int below) { return static_cast<int>(random() % static_cast<unsigned>(below)); };
    for (int step = 0; step < 3000; ++step) {
        SCOPED_TRACE(step);
        // About one step in twenty sets the clock back, by less than 5000 seconds.
        const bool isSetBack = pick(20) == 0;
        const std::int64_t seconds = isSetBack ? -pick(5000) : pick(4000);
        now += seconds;
        // Only steps forward count. Seconds lived again after a setback are counted again, so the
        // bound at the end is a generous one.
        passed += std::max<std::int64_t>(0, seconds);
        // Taken before the action, so that each case can compare what it paid or kept with what
        // was waiting.
        const std::int64_t waiting = Income::GetTotalOfflineAwardAmount(0, now);
        switch (pick(6)) {
        case 0:
            // Laying by moves the income from reckoned to stored, and the total must stay the
            // same.
            EXPECT_EQ(Income::GetTotalOfflineAwardTipViewAmountAndReset(0, now), waiting);
            EXPECT_EQ(Income::GetTotalOfflineAwardAmount(0, now), waiting);
            break;
        case 1:
            EXPECT_EQ(Income::WordMapClaimTotalAward(0, false, now), waiting);
            EXPECT_EQ(Income::GetTotalOfflineAwardAmount(0, now), 0);
            paid += waiting;
            break;
        case 2:
            // The rivals' share is not compared with the waiting sum here. The second claim must
            // find nothing, and the balance below must agree.
            paid += Income::ClaimEnemyPartStoreAward(0, now, false);
            EXPECT_EQ(Income::ClaimEnemyPartStoreAward(0, now, false), 0);
            break;
        case 3: {
            // What waits is the floors' and the rivals' income together, so without the rivals'
            // part the floors' remains.
            const std::int64_t floors = waiting - Income::GetPerCityEnemyStoreAwardTargetTime(0, now);
            EXPECT_EQ(Income::ClaimCityOfflineAwardAllFloor(0, now), floors);
            EXPECT_EQ(Income::ClaimCityOfflineAwardAllFloor(0, now), 0);
            paid += floors;
            break;
        }
        case 4:
            // Both reckonings are brought up to now without paying, which may change how the sum
            // is stored but not how large it is.
            Income::UpdateAllEnemyStoreBenifet(now);
            Income::GetCityOfflineAwardAllFloorAndReset(0, now);
            EXPECT_EQ(Income::GetTotalOfflineAwardAmount(0, now), waiting);
            break;
        default:
            if (step % 100 == 0) {
                // All three records are saved together, since the stamps, the sums laid by and the
                // placings must fit each other after the restart.
                Subbranch::User().SaveData();
                GameDataManager::Record<SubbranchStoreFrontAwardUserData>().SaveData();
                Managers().SaveData();
                NextRun();
                GetServerTime::Instance().Agree(now);
            }
            EXPECT_EQ(Income::GetTotalOfflineAwardAmount(0, now), waiting);
        }
        // Stops at the first difference, because each later step would fail as well.
        ASSERT_EQ(Diamonds(), paid);
    }
    // Guards against a run in which nothing is ever paid, for which the other checks would hold
    // too.
    EXPECT_GT(paid, 1000);
    EXPECT_LE(paid, 1 + passed * (33 + 2 * 120) / 120); // 33 a cycle of 120 seconds, and 2 a second from the rival
}

TEST_F(IncomeTest, ASaveFromRicherTablesStillOpens) {
    City().storefronts[1].id = "castle";
    // The list may move in memory as it grows. City() looks the city up again at each call, so no
    // reference outlives the change.
    Subbranch::User().cities.push_back(City());
    Subbranch::User().cities[1].ID = "atlantis";
    Subbranch::User().unlockCityProgress = 1;
    Managers().AddShopManager("nemo");
    Managers().placing.push_back({.city = "ChengDu", .floor = 1, .id = "nemo"});
    City().storefronts.push_back({.level = 1, .index = 2, .hasBuild = true, .id = "net"});
    // The manager is known, but the table has only two floors, so index 2 lies above the house.
    Managers().placing.push_back({.city = "ChengDu", .floor = 2, .id = "mei"});
    Managers().SaveData();
    City().SaveData();
    // The second run reads what the first one wrote, so whatever was put right at the start must
    // survive being saved.
    for (int run = 0; run < 2; ++run) {
        NextRun();
        EXPECT_EQ(Subbranch::User().cities.size(), 1U);
        EXPECT_EQ(City().storefronts[1].id, "net");
        EXPECT_EQ(Managers().mgrs.size(), 1U);
        EXPECT_EQ(SubbranchShopManagerUtility::GetUsing(0, 1), nullptr);
        EXPECT_EQ(Income::ClaimAward(0, 2, false, kStart + 1000), 0); // the house is lower now
        EXPECT_EQ(Income::ClaimCityOfflineAwardAllFloor(0, kStart), 0);
        // The unknown city is gone from the list in use but still written to the save, so richer
        // tables could bring it back.
        EXPECT_TRUE(Subbranch::User().ToJson().find("atlantis") != std::string::npos);
        City().SaveData();
    }
}

TEST_F(IncomeTest, TriesComeBackOneByOne) {
    City().PkSurplusNum = 0;
    // 250 seconds at 100 for each try give two tries and leave 50 until the third.
    City().lastRecoverTimestamp = kStart - 250;
    EXPECT_EQ(City().RecoverTimeRemain(), 50);
    EXPECT_EQ(City().PkSurplusNum, 2);
    City().AddPKCount(100);
    EXPECT_EQ(City().PkSurplusNum, 5);
    // At the limit of 5 no countdown runs. The next try used starts a full one of 100 seconds.
    EXPECT_EQ(City().RecoverTimeRemain(), 0);
    City().SubPKNum();
    EXPECT_EQ(City().RecoverTimeRemain(), 100);
    City().lastRecoverTimestamp = kStart - 250; // a long absence
    // Fills the tries up again. The stamp must move along, or the time left over would give back
    // at once the try used next.
    City().RecoverTimeRemain();
    City().SubPKNum();
    EXPECT_EQ(City().PkSurplusNum, 4) << "the first one after it isn't free";
    // More than there are left, so the count must stop where the save is still plausible.
    for (int i = 0; i < 9; ++i) {
        City().SubPKNum();
    }
    EXPECT_TRUE(Subbranch::User().IsPlausible()); // or the next start would refuse the save
}

// Runs on the real tables without the fixture, so it loads them itself and disposes of the
// singletons at the end.
TEST(BranchNumbersTest, NoCityOutgrowsACount) {
    engine::Bundles bundles(ContentFolder());
    GameDataManager::LoadConfig();
    for (const SubbranchCfg& city : GameDataManager::SubbranchCfgs().DesList()) {
        ASSERT_EQ(city.FlagshipCfgs.size(), static_cast<std::size_t>(Subbranch::kFloors)) << city.ID;
        for (const SubbranchCfg_FlagshipCfgs& floor : city.FlagshipCfgs) {
            std::int64_t income = 0, price = 0;
            for (int level = 1; level <= Subbranch::LIMIT_BUILD_LEVEL; ++level) {
                SCOPED_TRACE(Format("{}, floor {}, level {}", city.ID, floor.FloorIndex, level));
                // Neither number may fall as the level rises. Each is compared with that of the
                // level before, starting from 0.
                EXPECT_GE(SubbranchFormula::GetPerAwardBase(floor, level), income);
                EXPECT_GE(SubbranchFormula::GetlevelupPrice(floor, level), price);
                income = SubbranchFormula::GetPerAwardBase(floor, level);
                price = SubbranchFormula::GetlevelupPrice(floor, level);
            }
            constexpr std::int64_t kRoomToGrow = 1'000'000'000'000'000'000; // a film doubles, a year adds up
            // The largest count is about 9.2 * 10^18. A formula that has run into it fails here,
            // and an income has to stay a thousand times further below than a price.
            EXPECT_LT(income, kRoomToGrow / 1000);
            EXPECT_LT(price, kRoomToGrow);
        }
    }
    Singletons::DisposeAll();
}

} // namespace

} // namespace cafe

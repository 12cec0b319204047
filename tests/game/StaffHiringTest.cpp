/*
 * Checks how staff are found, hired and raised in level, and how shifts and rests follow each
 * other. Time is mostly skipped by moving the clock and then playing a moment, so that the game
 * notices. Purchases are tried both directly and through the pop with its films, and their results
 * are read from the purse, the staff record and the state of the pop. One test writes a save by
 * hand and sees what loading makes of it.
 */
#include "StaffWorld.h"

#include "api/Staff.h"
#include "characters/staff/HallStaffLevelUpPurchaseOperation.h"
#include "characters/staff/screens/StackPop_StaffInfo.h"
#include "config/tables/StaffCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/scene/Scene.h"
#include "goods/bag/BagGoodsOperation.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/FilmScreen.h"
#include "ui/redpoint/RedPointManager.h"

#include <fstream>

namespace cafe {
namespace {

struct StaffHiringTest : StaffWorld {
    using State = StaffSkillStateEnum;
    using Zone = StackPop_StaffInfo::ButtonZoneState;

    StaffHiringTest() { View().ToggleAutoEnterCustomer(false); }

    // Sets the purse to an exact sum instead of adding to it, so the price checks don't depend on
    // earlier income.
    static void SetCoins(std::int64_t coins) { GoodsBagUtility::Coin().Set(coins, MathOperator::SetValue); }
    static std::int64_t Members() { return GoodsBagUtility::VIP().GetGoodsCount(); }
    void Pass(int seconds) const {
        Do(Format("clock +{}", seconds));
        Do("step 0.4");
    }
};

TEST_F(StaffHiringTest, ShiftsAndRestsTakeTurnsAsTheLevelSaidAtTheirStart) {
    Do("cause " + kAdmin);
    Do("step 0.4");
    EXPECT_NEAR(StaffModel::GetStaffSkillRemainTime(kAdmin), 90, 1);
    EXPECT_NEAR(api::Staff::Get().LongestLevelUpCD(), 20, 1);
    Pass(30);
    // Thirty seconds are enough for the wait of about 20 after hiring to be over, and they fall
    // within the first shift of 90.
    ASSERT_TRUE(StaffController::Instance().SetStaffLevelUp(kAdmin));
    // The shift ended long before this jump does, yet the full rest of 60 is still ahead: it
    // counts from when the game sees the end. The shift after it lasts 120 instead of 90, by the
    // new level.
    Pass(5000); // no rest passes unseen
    EXPECT_EQ(StaffModel::GetStaffSkillState(kAdmin), State::InCD);
    EXPECT_NEAR(StaffModel::GetStaffSkillCD(kAdmin), 60, 1);
    Pass(60);
    EXPECT_NEAR(StaffModel::GetStaffSkillRemainTime(kAdmin), 120, 1);

    // While nobody knows the time nothing begins, ends or is sold.
    Do("cause " + kCashier);
    // No time is played between hiring the cashier and losing the clock, so his shift can't have
    // begun. His entry must stay at 0 until the clock is back.
    Do("clock off");
    Do("step 2");
    EXPECT_FALSE(StaffController::Instance().SetStaffLevelUp(kGuard));
    EXPECT_EQ(Entry(kCashier).Skill.benefitEndCD, 0);
    Do("clock on");
    Do("step 1");
    EXPECT_TRUE(IsOnShift(kAdmin) && IsOnShift(kCashier));
}

TEST_F(StaffHiringTest, EveryLevelIsPaidAndBringsTheDifferenceOfMembers) {
    const StaffCfg& admin = *GameDataManager::StaffCfgs().FindConfig(kAdmin);
    // The purse holds exactly the sum of the levels' prices, so it must be empty once the top is
    // reached.
    std::int64_t price = 0;
    for (const StaffCfg_StaffLV& level : admin.stafflvs()) {
        price += level.levelupconsumecoins();
    }
    SetCoins(price);
    EXPECT_FALSE(HallStaffLevelUpPurchaseOperation(kAdmin).Purchase()) << "too few members";
    Do("goods goods_vip +1000000");
    const std::int64_t members = Members();
    int levels = 0;
    for (; HallStaffLevelUpPurchaseOperation(kAdmin).Purchase(); ++levels) {
        // The wait after each level is lifted, or it would stand in the way of the next purchase.
        StaffModel::SetStaffClearLevelUpCD(kAdmin);
    }
    EXPECT_EQ(levels, StaffLevels::MaxLevel(admin));
    // The award in the table is a total for the level. The whole climb brings what the top level
    // names, not the sum over the levels.
    EXPECT_EQ(Members() - members, admin.stafflvs().rbegin()->levelupawardmembers()) << "what the top level is worth";
    EXPECT_EQ(Coins(), 0);
    EXPECT_EQ(StackPop_StaffInfo::Show(kAdmin)->GetState(), Zone::LevelMax);
}

TEST_F(StaffHiringTest, AFilmMakesUpForTheLastFifthOfThePrice) {
    const StackPop_StaffInfo& pop = *StackPop_StaffInfo::Show(kAdmin);
    EXPECT_TRUE(AdsPlayManager::Banner().IsShowBanner_H5());
    SetCoins(150);
    EXPECT_FALSE(Has("HireFilm")) << "too few members";
    Do("goods goods_vip +50");
    // The price is 180, and four fifths of it are 144. The film is offered from 144 to 179: with
    // 143 too much is missing, and with 180 nothing is.
    for (const auto& [coins, isOffered] : {std::pair{143, false}, {180, false}, {179, true}, {144, true}}) {
        SetCoins(coins);
        Do("step 0.5");
        EXPECT_EQ(Has("HireFilm"), isOffered) << coins;
    }
    Do("advert skip");
    Do("tap HireFilm");
    // The full twelve seconds pass here, since a skipped film must not buy anything.
    ASSERT_FALSE(Within(12, [&] { return pop.GetState() != Zone::NeedBuy; }));
    Do("advert watch");
    Do("tap HireFilm");
    ASSERT_TRUE(Within(12, [&] { return pop.GetState() == Zone::LevelUpCD; }));
    EXPECT_EQ(Coins(), 0);

    // The pop notices the end of the wait. What comes in beyond the price during a film stays.
    Pass(20);
    // The next level costs 280, so 250 is within the last fifth, which starts at 224. The purse
    // grows to 1000 during the film, and the whole price is then taken, leaving 720.
    SetCoins(250);
    Do("step 1");
    Do("tap LiftFilm");
    SetCoins(1000);
    ASSERT_TRUE(Within(12, [] { return Entry(kAdmin).Level == 2; }));
    EXPECT_EQ(Coins(), 1000 - 280);
    Do("step 1");
    Do("tap SkipFilm");
    EXPECT_TRUE(Within(12, [&] { return pop.GetState() == Zone::LevelUp; }));
}

TEST_F(StaffHiringTest, ADoubleTapHiresAndStartsNoFilm) {
    const auto isFilmOn = [] { return engine::Scene::Get().FindFirst<FilmScreen>() != nullptr; };
    SetCoins(10'000);
    Do("goods goods_vip +50");
    Do("advert watch");
    StackPop_StaffInfo::Show(kAdmin);
    Do("step 0.5");
    Do("tap Hire");
    // A tap 0.2 seconds after the hiring must not start the film, while the same button works
    // about a second later.
    Do("step 0.2");
    Do("tap SkipFilm");
    Do("step 0.5");
    EXPECT_FALSE(isFilmOn());
    Do("step 0.5");
    Do("tap SkipFilm");
    Do("step 0.5");
    EXPECT_TRUE(isFilmOn());
}

TEST_F(StaffHiringTest, EachIsAnnouncedOnceAndHisDotGoesWhenHeIsLookedAt) {
    std::string found;
    const auto furnish = [&](const char* piece) {
        // The same callback object is added and removed, so the listener hears just this one
        // piece. View() is looked up on each call, as a restart comes between two of them.
        const Callback<const OnStaffIsFindedArgs&> note{&View(), [&](const auto& args) { found += args.id + " "; }};
        found.clear();
        MEventCentre::AddListener<OnStaffIsFindedArgs>(MEventType::OnStaffIsFinded, note);
        Own(piece);
        MEventCentre::RemoveListener<OnStaffIsFindedArgs>(MEventType::OnStaffIsFinded, note);
        return found;
    };
    EXPECT_EQ(furnish("Dec_Desk2_1"), "staff_1001 ");
    Do("restart");
    Do("enter");
    Do("goods goods_vip +17");
    // The admin isn't named again, though the game was restarted since.
    EXPECT_EQ(furnish("Dec_PC2_1"), "staff_1002 ");

    Do("cause " + kCashier); // hired before anybody has looked for news
    Do("goods goods_vip +21");
    // Others may be found with this piece, so only the cashier's absence is checked.
    EXPECT_EQ(furnish("Dec_Plants_1").find(kCashier), std::string::npos);
    EXPECT_FALSE(RedPointManager::Instance().IsRedPointActive(RedPointGroup::NewStaffFind, kCashier));

    StackPop_StaffInfo::Show(kCleaner);
    EXPECT_FALSE(RedPointManager::Instance().IsRedPointActive(RedPointGroup::NewStaffFind, kCleaner));
    EXPECT_TRUE(RedPointManager::Instance().IsRedPointActive(RedPointGroup::NewStaffFind, kAdmin));
}

TEST_F(StaffHiringTest, ASaveOfOtherTablesIsMadeToFit) {
    // The game is closed before the file is replaced, so that it reads this save when it opens.
    Close();
    std::ofstream(options.saves / "StaffUserData") << R"({"staffDatas": {
        "staff_1001": {"Level": 99, "IsPurchased": true, "Skill": {"benefitEndTimestamp": 99999999999}},
        "staff_1002": {"Level": 0, "IsPurchased": true},
        "staff_cook": {"Level": 3, "IsPurchased": true}}, "xiuligong": {"CurrentValue": 50}})";
    Open();
    Do("step 1");
    // Level 99 is cut to the top level, a hired level 0 becomes 1, the far end of the shift is
    // pulled in to 500 seconds at most, the unknown cook is dropped and 50 points become 2.
    EXPECT_EQ(Entry(kAdmin).Level, StaffLevels::MaxLevel(*GameDataManager::StaffCfgs().FindConfig(kAdmin)));
    EXPECT_LE(StaffModel::GetStaffSkillRemainTime(kAdmin), 500);
    EXPECT_EQ(Entry(kCleaner).Level, 1);
    EXPECT_EQ(StaffModel::GetAllPurchasedStaffUserData().size(), 2U);
    EXPECT_EQ(Points().CurrentValue, 2);
}

} // namespace
} // namespace cafe

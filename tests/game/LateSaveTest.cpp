#include "SavedGame.h"

#include "branches/records/SubbranchShopManagerUserData.h"
#include "branches/records/SubbranchUserData.h"
#include "characters/staff/StaffUserData.h"
#include "config/tables/HallSkinCfg.h"
#include "core/GetServerTime.h"
#include "engine/time/Clock.h"
#include "esports/ESportsUserData.h"
#include "esports/members/TeamMemberUserData.h"
#include "esports/series/ESportsMatchUserData.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/decorations/HallSkinUserData.h"
#include "hall/income/PlaceAward.h"
#include "startup/saves/SLTools.h"
#include "viproom/VipRoomUserData.h"

#include <ranges>

namespace cafe {
namespace {

// The game of somebody who has come to the last mission, with nine days of play in it. "late-save" was left by the
// first version that had all of it. Never change it: it stands for players who have such files, and have to find
// everything again in each later version.
struct LateSaveTest : SavedGame {
    static constexpr std::int64_t kLeft = 1799760060; // when he closed the game

    // Some seconds later.
    std::string ComeBackAfter(std::int64_t seconds) {
        NewDevice();
        std::filesystem::copy(CAFE_LATE_SAVE, options.saves);
        Start();
        Do(Format("clock {}", kLeft + seconds));
        return Answer("enter");
    }

    template <class List>
    static std::string Levels(const List& list) {
        std::string levels;
        for (const auto& each : list) {
            if constexpr (requires { each.Level; }) {
                levels += Format("{} ", each.Level);
            } else {
                levels += Format("{} ", each.level);
            }
        }
        return levels;
    }

    void ExpectEverything() const {
        EXPECT_FALSE(SLTools::HasAlert()) << "a record can't be read any more";
        EXPECT_GE(Count("goods_gold"), 995'623);
        EXPECT_GE(Count("goods_vip"), 13'105);
        EXPECT_EQ(Count("goods_diamond"), 39'445'829);
        EXPECT_EQ(Count("goods_reputation"), 263);
        EXPECT_EQ(Count("item3008"), 163);
        EXPECT_EQ(Record<HallDecorationUserData>().GetList_Purchased().size(), 101U);
        EXPECT_EQ(Levels(Record<StaffUserData>().staffDatas | std::views::values), "10 9 8 9 9 9 9 ");
        EXPECT_TRUE(Record<ESportsUserData>().IsUnlock);
        EXPECT_EQ(Levels(Record<TeamMemberUserData>()._AllTeamMembers), "20 20 20 18 17 ");
        EXPECT_NE(Record<ESportsMatchUserData>().FindHistory("match_1004"), nullptr);
        EXPECT_TRUE(Record<VipRoomUserData>().IsUnlock);
        const SubbranchUserData& branches = Record<SubbranchUserData>();
        ASSERT_EQ(branches.cities.size(), 2U);
        EXPECT_EQ(Levels(branches.cities.front().storefronts), "62 63 64 62 52 1 ");
        EXPECT_EQ(std::ranges::count_if(branches.cities.front().beatEnemys, [](auto& rival) { return rival.hasBuy; }),
                  14);
        EXPECT_EQ(Record<SubbranchShopManagerUserData>().mgrs.size(), 12U);
        EXPECT_EQ(Record<TutorialMissionUserData>().CurrentMissionOrder, 68) << "newer missions wait for him";
    }
};

TEST_F(LateSaveTest, HeFindsEverythingAgainHoweverLongHeWasAway) {
    constexpr std::int64_t kDay = 86400;
    for (const std::int64_t away : {std::int64_t(10), 30 * kDay, 413 * kDay, 3650 * kDay}) { // the third is a leap day
        SCOPED_TRACE(away);
        ASSERT_EQ(ComeBackAfter(away), "ok");
        ExpectEverything();
        const HallPlaceAward hall;
        EXPECT_GE(hall.Data().awardCount, 2'200'000) << "was waiting for him already";
        EXPECT_LE(hall.Data().awardCount, hall.GetLimitAwardCount());
        for (const char* const line : {"enter club", "enter viproom", "enter branches", "step 2", "enter", "step 10"}) {
            EXPECT_EQ(Answer(line), "ok") << line;
        }
        EXPECT_LE(Record<SubbranchUserData>().cities.front().curEnemyStoreAward, 60'000'000) << "eight hours' worth";
    }
}

// The device was fast, and somebody has put it right. The café goes on from where it was, or, when that was years
// ahead, with the right time.
TEST_F(LateSaveTest, NobodyWaitsForAClockThatWasSetBack) {
    constexpr int kDay = 86400;
    for (const int days : {20, 3650}) {
        SCOPED_TRACE(days);
        ASSERT_EQ(ComeBackAfter(std::int64_t{days} * kDay), "ok");
        Do("step 30");
        const std::int64_t expected = days == 20 ? GetServerTime::Now() : kLeft;
        constexpr int kBought = 7200; // seconds
        Record<SubbranchUserData>().cities.front().doubleAwardEndTimeStamps = GetServerTime::Now() + kBought;
        Record<SubbranchUserData>().SaveData();
        Record<HallSkinUserData>().SetBuySkin(GameDataManager::HallSkinCfg().DesList().begin()->id(),
                                              std::to_string(GetServerTime::Now() + kBought));
        Start();
        engine::Clock::Get().SetUtc(kLeft);
        ASSERT_EQ(Answer("enter"), "ok");
        EXPECT_GE(GetServerTime::Now(), expected);
        EXPECT_LE(GetServerTime::Now(), expected + 60);
        ExpectEverything();

        EXPECT_LE(Record<SubbranchUserData>().cities.front().GetTargetCityDoubleAwardRemainTime(), 8 * 3600);
        EXPECT_LE(Record<HallSkinUserData>().GetCDTimeRemain(),
                  GameDataManager::HallSkinCfg().DesList().begin()->usetime());

        using Waits = UserDataCDExtendMethod;
        for (StaffUserDataArgs& staff : Record<StaffUserData>().staffDatas | std::views::values) {
            EXPECT_LT(Waits::GetCDTimeRemain(&staff.Skill), kDay) << staff.ID;
            EXPECT_LT(Waits::GetCDTimeRemain(&staff.LevelUp), kDay) << staff.ID;
        }
        for (TeamMemberUserDataArgs& member : Record<TeamMemberUserData>()._AllTeamMembers) {
            EXPECT_LT(Waits::GetCDTimeRemain(&member.TrainCD), kDay) << member.ID;
            EXPECT_LT(Waits::GetCDTimeRemain(&member.LevelUpInfo), kDay) << member.ID;
        }
    }
}

// A forged or damaged note would keep all that the team gains from being saved.
TEST_F(LateSaveTest, ACopysNoteDoesNotMoveTheClockForGood) {
    NewDevice();
    std::filesystem::copy(CAFE_LATE_SAVE, options.saves);
    Write("UserDataModel", R"({"Name": "Li", "sucBackupInfo": "2000000000000:1"})");
    Start();
    engine::Clock::Get().SetUtc(kLeft);
    ASSERT_EQ(Answer("enter"), "ok");
    EXPECT_LE(GetServerTime::Now(), kLeft + 60);
}

} // namespace
} // namespace cafe

/*
 * Tests who can turn up when managers are recruited, and what a recruiting day costs and brings.
 * The first part uses two small tables of its own and draws so often that chance plays no role;
 * the second part taps through the real job fair. There the constructor sets the day's counters
 * and listens for two events, and the tests compare these counts with the saved records after each
 * visit. The visits build on each other, so their order can't be changed.
 */
#include "../game/SavedGame.h"
#include "../goods/GoodsWorld.h"

#include "branches/managers/SubbranchFindShopManagerViewController.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "goods/AwardHelper.h"
#include "platform/EventCenter.h"
#include "startup/daily/DailyUserData.h"

#include <set>

namespace cafe {
namespace {

// ---- who answers

// Ann's levels take 3 and 2 pieces, Bob's 1.
struct CandidatesTest : GoodsWorld {
    CandidatesTest() {
        Json("ShopManagerCfgs", R"({"shopManagerCfgs": [
            {"ID": "ann", "UnlockGoodsID": "contract", "Lv": [{"Level": 1, "RankupGoodsCount1": "3"},
                                                              {"Level": 2, "RankupGoodsCount1": "2"}, {"Level": 3}]},
            {"ID": "bob", "UnlockGoodsID": "wood", "Lv": [{"Level": 1, "RankupGoodsCount1": "1"}, {"Level": 2}]}]})");
        // The ball comes only to members with 30 or more, and the notes lie in another pool and
        // must not turn up at all.
        Json("ShopManagerDebrisCfgs", R"({"shopManagerDebrisCfgs": [
            {"ID": "1", "DebrisID": "contract", "Pow": 1}, {"ID": "2", "DebrisID": "wood", "Pow": 1},
            {"ID": "3", "DebrisID": "ball", "Pow": 1, "CondType": "needVIP", "CondValue": ["30"]},
            {"ID": "4", "DebrisID": "notes", "Pow": 1, "Pool": 2}]})");
        NextRun();
    }

    // A set has no doubles and is sorted, so the answer doesn't depend on who came first:
    // "contract wood ", with a space after each. In a hundred draws from so few candidates,
    // missing one is next to impossible.
    static std::string WhoComes() {
        std::set<std::string> came;
        for (int i = 0; i < 100; ++i) {
            came.insert(SubbranchFindShopManagerViewModel::GetShopManager(Utility::GetDebrisPool1(false))->DebrisID);
        }
        std::string all;
        for (const std::string& each : came) {
            all += each + " ";
        }
        return all;
    }

    using Utility = SubbranchShopManagerUtility;
};

TEST_F(CandidatesTest, WhoNeedsNoMorePiecesStaysAway) {
    struct Case {
        int ann, bob; // their levels; 0: not met yet
        std::int64_t annsPieces, bobsPieces, members;
        std::string comes;
    };
    // Ann on level 1 needs 3 + 2 = 5 pieces to reach the top: with 4 she still comes, with 5 she
    // stays away. On level 2 the last 2 are enough. Whoever isn't met yet comes however many
    // pieces there are.
    for (const Case& each : {Case{0, 0, 9, 9, 0, "contract wood "},
                             {1, 0, 4, 0, 0, "contract wood "},
                             {1, 0, 5, 0, 0, "wood "},
                             {2, 1, 2, 0, 0, "wood "},
                             {2, 1, 1, 1, 0, "contract "},
                             {3, 2, 0, 0, 0, "contract wood "}, // better than nobody
                             {3, 2, 0, 0, 30, "ball "}}) {
        SCOPED_TRACE(each.comes);
        Utility::User().mgrs.clear();
        for (const auto& [id, level] : {std::pair("ann", each.ann), std::pair("bob", each.bob)}) {
            if (level > 0) {
                Utility::User().mgrs.push_back({id, level});
            }
        }
        GoodsBagUtility::GetGoods("contract").Set(each.annsPieces, MathOperator::SetValue);
        GoodsBagUtility::GetGoods("wood").Set(each.bobsPieces, MathOperator::SetValue);
        GoodsBagUtility::VIP().Set(each.members, MathOperator::SetValue);
        EXPECT_EQ(WhoComes(), each.comes);
    }
    // Everybody is at the top here and WhoComes has just found the ball alone, so true must leave
    // the question of need out. The notes are missing even so.
    EXPECT_EQ(Utility::GetDebrisPool1(true).size(), 3U);
    EXPECT_FALSE(SubbranchFindShopManagerViewModel::GetShopManager({}));
}

// ---- the job fair

struct JobFairTest : SavedGame {
    JobFairTest() {
        EXPECT_EQ(Enter(), "");
        Do("cause regulars");
        Managers().spClaimNeedNormal = 5;
        Today().freetimesRemain = 3;
        // seen counts the introductions that were closed, invited the invitations sent out. They
        // differ by the visits of the boss.
        EventCenter::AddEvent(&Fair(), "NewShopManagerUnlockViewClose", {&Fair(), [this](const std::any&) { ++seen; }});
        MEventCentre::AddListener(&Fair(), MEventType::OnInviteShopMgr, {&Fair(), [this] { ++invited; }});
    }

    static SubbranchFindShopManagerViewController& Fair() { return SubbranchFindShopManagerViewController::Instance(); }
    static SubbranchShopManagerUserData& Managers() { return SubbranchShopManagerUtility::User(); }
    static DailySubbranchUserData& Today() { return Record<DailyUserData>()._DailySubbranch; }

    void Open() {
        Fair().Open();
        Do("step 1");
    }
    // Taps, waits for whoever comes, and sends him to work.
    void Recruit(const std::string& where) {
        Do("tap " + where + "/Hire");
        Do("step 13"); // a film, and the introduction
        // Nobody may have come, after a skipped film for instance. The result is not looked at, so
        // Recruit can be used for visits that fail too.
        Tap("SubbranchNewShopManagerUnlockView");
        Do("step 1");
    }

    int seen = 0, invited = 0;
};

TEST_F(JobFairTest, ADayOfRecruiting) {
    Open();
    Recruit("Street");
    ASSERT_EQ(Managers().mgrs.size(), 1U);
    EXPECT_EQ(Managers().mgrs[0].id, "1001") << "the first one is always the same";
    // What the first one brought became the manager himself, and no piece is left over in the bag.
    EXPECT_EQ(Count("itemShopMgr1001"), 0);
    Recruit("Street");
    Recruit("Street");
    // The three free visits leave the 12 with a film untouched, but each brings the boss nearer: 5
    // becomes 2.
    EXPECT_EQ(Today().freetimesRemain, 0);
    EXPECT_EQ(Today().daytimesRemain, 12);

    // A film that isn't seen to the end costs no visit and brings nobody, so all three counts
    // stay.
    Do("advert skip");
    Recruit("Street");
    EXPECT_EQ(Today().daytimesRemain, 12);
    EXPECT_EQ(Managers().spClaimNeedNormal, 2);
    EXPECT_EQ(seen, 3);
    Do("advert watch");
    Recruit("Street");
    EXPECT_EQ(Today().daytimesRemain, 11);
    // One visit to the street is still missing, so the salon sends nobody and the count stays at
    // 1.
    Recruit("Salon");
    EXPECT_EQ(Managers().spClaimNeedNormal, 1) << "the boss isn't ready yet";
    Recruit("Street");
    EXPECT_EQ(seen, 5);

    // The count has reached 0. Now the boss comes, it starts again from 5, and neither a visit of
    // the day nor an invitation is used.
    Recruit("Salon");
    EXPECT_EQ(Managers().spClaimNeedNormal, 5);
    EXPECT_EQ(seen, 6);
    EXPECT_EQ(invited, 5) << "the boss needs no advertisement";
    EXPECT_EQ(Today().daytimesRemain, 10);

    Today().daytimesRemain = 0;
    Recruit("Street");
    EXPECT_EQ(seen, 6);
    Do("tap PopClose");
    Do("step 1");
    EXPECT_FALSE(Fair().IsOpen());
}

TEST_F(JobFairTest, OnlyWhatNobodyNeedsIsCalledSpare) {
    Managers().AddShopManager("1001");
    Managers().GetShopManagerByID("1001")->level = 5; // the next one takes three, and then none does
    // The first three pieces are exactly what the last level takes. The second three come when
    // these already lie in the bag, and are of no use.
    for (const bool isSpare : {false, true}) {
        AwardHelper::AddAndShowGetItem({{"itemShopMgr1001", 3}}, api::PiecesFrom::Recruiting);
        Do("step 5");
        EXPECT_EQ(Has("这些碎片用不上了"), isSpare);
        Do("tap SubbranchNewShopManagerUnlockView");
        Do("step 1");
    }
}

TEST_F(JobFairTest, AFilmDoublesPiecesAndEachIsSeenOnce) {
    Managers().AddShopManager("1001");
    Managers().AddShopManager("1002");
    AwardHelper::AddAndShowGetItem({{"itemShopMgr1001", 2}, {"itemShopMgr1002", 2}}, api::PiecesFrom::Gathering);
    Do("step 3");
    Do("advert watch");
    Do("tap Double");
    Do("step 12");
    EXPECT_EQ(seen, 1);
    Do("step 3");
    Do("tap Take");
    Do("step 1");
    EXPECT_EQ(seen, 2);
    // The factor 10 keeps both counts apart in one number. 42 means 2 pieces of 1001 and 4 of
    // 1002: the film doubled what was on show and not the other.
    EXPECT_EQ(Count("itemShopMgr1001") + 10 * Count("itemShopMgr1002"), 2 + 10 * 4);
}

} // namespace
} // namespace cafe

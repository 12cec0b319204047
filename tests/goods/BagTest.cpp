/*
 * Tests the bag of goods: how counts change, what a full bag refuses, what survives a restart or a
 * lost record, how odd saves are put right, and how goods find their table entries. The tests work
 * through GoodsBagUtility and the operations it hands out, and compare the outcome with the text
 * that Held gives for the whole bag. The bag starts with 500 goods_gold and 20 goods_chip, on
 * which the expected numbers rest.
 */
#include "GoodsWorld.h"

#include "core/events/HallEvents.h"
#include "core/kinds/GoodsTypeEnum.h"
#include "core/kinds/InBagItemTypeEnum.h"
#include "goods/GoodsFactory.h"

#include "startup/saves/TableFit.h"
#include <limits>

namespace cafe {
namespace {

using BagTest = GoodsWorld;

// The largest count there can be; adding to it must be refused and not wrap round to a negative
// number.
constexpr std::int64_t kMost = std::numeric_limits<std::int64_t>::max();

TEST_F(BagTest, CountsChangeWholeOrNotAtAll) {
    ExpectError("ID不合法");
    std::string events;
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(
        MEventType::OnBagGoodsItemCountChanged, [&](const OnBagGoodsItemCountChangedArgs& change) {
            // Appended without a separator, so that a second event for one change would spoil the
            // comparison.
            events += Format("{} {} {}", change.goodsID, change.prevCount, change.currentCount);
        });
    struct Case {
        const char* id;
        std::int64_t value;
        MathOperator op;
        // Also what Set has to return.
        bool changes;
        std::int64_t count;
        // Empty when no event may be sent.
        const char* event;
    };
    constexpr auto Add = MathOperator::Add, Release = MathOperator::Release;
    // The rows share one bag and build on each other, so their order matters. Gold goes from 500
    // to 650, refuses to give 700, and gives all 650. Setting a count to what it already is, or
    // adding 0, counts as no change and sends no event.
    const Case cases[] = {
        {"goods_gold", 150, Add, true, 650, "goods_gold 500 650"},
        {"goods_gold", 700, Release, false, 650, ""},
        {"goods_gold", 650, Release, true, 0, "goods_gold 650 0"},
        {"goods_gold", 0, Add, false, 0, ""},
        {"goods_gold", -3, Add, true, 3, "goods_gold 0 3"}, // signs don't count
        {"goods_gold", 5, MathOperator::Mul, true, 15, "goods_gold 3 15"},
        {"goods_gold", 15, MathOperator::SetValue, false, 15, ""},
        {"goods_gold", kMost, Add, false, 15, ""},
        {"goods_gold", 9, MathOperator::Reset, true, 0, "goods_gold 15 0"},
        {"notes", 1, Release, false, 0, ""}, // there never were any
        {"notes", 4, Add, true, 4, "notes 0 4"},
        {"notes", 2, Add, false, 4, ""}, // five at most
        {"notes", 1, Add, true, 5, "notes 4 5"},
        {"ball", kMost, Add, true, kMost, "ball 0 9223372036854775807"},
        {"ball", 1, Add, false, kMost, ""},
        {"desk", 1, Add, false, 0, ""}, // nothing for a bag
        {"", 1, Add, false, 0, ""},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(Format("{} {} {}", each.id, static_cast<int>(each.op), each.value));
        EXPECT_EQ(GoodsBagUtility::GetGoods(each.id).Set(each.value, each.op), each.changes);
        EXPECT_EQ(GoodsBagUtility::GetGoods(each.id).GetGoodsCount(), each.count);
        // Takes the text and empties it for the next row.
        EXPECT_EQ(std::exchange(events, ""), each.event);
    }
    // Gold is missing because the last operation on it left 0. The largest count has to come
    // through the restart to the last digit, which a floating-point number on the way would not
    // manage.
    EXPECT_EQ(Held(), "goods_chip 20, notes 5, ball 9223372036854775807");
    NextRun();
    EXPECT_EQ(Held(), "goods_chip 20, notes 5, ball 9223372036854775807");
}

TEST_F(BagTest, AFullBagTakesOnlyWhatItKnows) {
    // Leaves room for one more kind: notes gets in, ball is refused, and a second note is fine
    // because its kind is already there.
    Bag().Capacity = 9;
    EXPECT_TRUE(GoodsBagUtility::GetGoods("notes").Add(1));
    EXPECT_FALSE(GoodsBagUtility::GetGoods("ball").Add(1));
    EXPECT_TRUE(GoodsBagUtility::GetGoods("notes").Add(1));
    // A kind that is already held can't be added as new, so the count stays 2 and doesn't become
    // 7.
    EXPECT_FALSE(Bag().AddNewItem("notes", 7));
    EXPECT_EQ(Held(), "goods_gold 500, goods_chip 20, notes 2");
}

TEST_F(BagTest, ACopyOfTheMembersSurvivesALostBag) {
    GoodsBagUtility::VIP().Add(25);
    GameDataManager::ForgetRecords(); // nothing was written yet
    // The bag's record is gone, so the 25 can only come from the copy. The next addition has to
    // build on it and give 26.
    EXPECT_EQ(GoodsBagUtility::VIP().GetGoodsCount(), 25);
    GoodsBagUtility::VIP().Add(1);
    EXPECT_EQ(GoodsBagUtility::VIP().GetGoodsCount(), 26);
    GoodsBagUtility::Clear();
    EXPECT_EQ(GoodsBagUtility::VIP().GetGoodsCount(), 26);
}

TEST_F(BagTest, WhatAFileMayHoldIsPutRight) {
    // The entry contradicts its own key and has a negative count. The checks look at the state
    // after all three calls, in this order.
    ASSERT_TRUE(Bag().FromJson(R"({"Items": {"goods_gold": {"ID": "x", "Count": -7, "Type": 0}}, "Capacity": 100})"));
    TableFit fit(Bag());
    Bag().FitToTables(fit);
    Bag().AfterLoaded();
    // Gold is in the file, so it doesn't get its starting 500 again, and its -7 counts as nothing.
    // The chips are not in the file and come with their starting 20.
    EXPECT_EQ(Held(), "goods_chip 20");
    EXPECT_TRUE(GoodsBagUtility::Coin().Add(2));
    // Adding 2 gives 2 and not -5, and the ID is that of the key again. The text is compared with
    // its line breaks and indentation, so a change of layout fails here too.
    EXPECT_NE(Bag().ToJson().find(R"("goods_gold": {
      "ID": "goods_gold",
      "Count": 2,
      "Type": 0
    })"),
              std::string::npos);
}

TEST_F(BagTest, MoreThanTodaysTableAllowsIsKeptAndCanBeSpent) {
    // Nine notes are above the limit of five, and there is no capacity at all. Still the notes
    // stay, and the goods that the file lacks are added.
    ASSERT_TRUE(Bag().FromJson(R"({"Items": {"notes": {"Count": 9}}, "Capacity": 0})"));
    TableFit fit(Bag());
    Bag().FitToTables(fit);
    Bag().AfterLoaded();
    EXPECT_EQ(Held(), "notes 9, goods_gold 500, goods_chip 20");
    const BagGoodsOperation notes = GoodsBagUtility::GetGoods("notes"); // five at most
    EXPECT_FALSE(notes.Add(1));
    // 9 - 2 leaves 7, still above the limit: the limit stops additions but not spending.
    EXPECT_TRUE(notes.ReleaseItem(2));
    EXPECT_EQ(notes.GetGoodsCount(), 7);
}

TEST_F(BagTest, MessagesAndKinds) {
    BagGoodsOperation coins = GoodsBagUtility::Coin();
    // Set on this one operation object, so the three calls have to go through it.
    coins.showMessage = true;
    coins.Add(12);
    coins.ReleaseItem(2);
    // Only 500 + 12 - 2 = 510 are left, so this is refused and must give no message.
    coins.ReleaseItem(2000);
    EXPECT_EQ(Heard(), "Coins +12|Coins -2|");

    for (const char* const id : {"wood", "contract"}) {
        GoodsBagUtility::GetGoods(id).Add(1);
    }
    EXPECT_EQ(Bag().Find("wood")->GetItemType(), InBagItemTypeEnum::Materials);
    EXPECT_EQ(Bag().Find("contract")->GetItemType(), InBagItemTypeEnum::Nil);
}

TEST_F(BagTest, GoodsKnowTheirTable) {
    ExpectError("id为nothing");
    // An ID that no table has gives Nil and empty texts, along with a logged error.
    const std::tuple<const char*, GoodsTypeEnum, const char*, const char*> cases[] = {
        {"goods_gold", GoodsTypeEnum::inBagItem, "Coins", "coin"},
        {"desk", GoodsTypeEnum::halldec, "Desk", "desk"},
        {"chess", GoodsTypeEnum::pcgame, "Chess", ""},
        {"staff_1006", GoodsTypeEnum::hallstaff, "Repairman", "wrench"},
        {"nothing", GoodsTypeEnum::Nil, "", ""},
    };
    for (const auto& [id, type, name, icon] : cases) {
        const DefaultGoods goods(id, 1);
        EXPECT_EQ(goods.GetConfigGoodsType(), type) << id;
        EXPECT_EQ(goods.GetGoodsName(), name) << id;
        EXPECT_EQ(goods.GetIconResName(), icon) << id;
    }
    EXPECT_FALSE(GoodsFactory::GetGoodsConfig("nothing"));
    // The ID exists, but in another table; a search by type must not look beyond its own.
    EXPECT_FALSE(GoodsFactory::GetGoodsConfig(GoodsTypeEnum::pcgame, "wood"));
    ExpectError("未能成功获得配置 type=pcgame , id=wood");

    // The list is read in pairs. A pair with an empty ID or an empty count is dropped, and so is
    // the last ID, which has no count. A count that isn't a number is kept as 0.
    const std::vector<DefaultGoods> parsed =
        DefaultGoods::Parse({"notes", "5", "", "3", "goods_gold", "", "goods_exp", "x", "ball"});
    EXPECT_EQ(parsed, (std::vector<DefaultGoods>{{"notes", "5"}, {"goods_exp", "0"}}));
    // An empty text and the number 0 make goods empty, but "00" does not, though its value is 0 as
    // well.
    EXPECT_TRUE(DefaultGoods("notes", "").IsEmptyGoods());
    EXPECT_TRUE(DefaultGoods("notes", 0).IsEmptyGoods());
    EXPECT_FALSE(DefaultGoods("notes", "00").IsEmptyGoods());
    EXPECT_FALSE(DefaultGoods("notes", -1).IsEmptyGoods());
    // The pick is random, so the test relies on wood being the only material that can be drawn
    // from these tables.
    EXPECT_EQ(GoodsFactory::CreateRandomMaterial(3), DefaultGoods("wood", 3));
}

} // namespace
} // namespace cafe

/*
 * Checks what purchases, prices in parts and claimed awards do to the bag, and which words the
 * player gets. The bag starts with 500 coins and 20 chips, and the checks compare whole texts of
 * what is held and heard. Buy writes down what is held when the action runs and again at the end,
 * which makes the order of action and payment visible.
 */
#include "GoodsWorld.h"

#include "core/kinds/ConditionTypeEnum.h"
#include "goods/AwardHelper.h"
#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {
namespace {

class PurchaseTest : public GoodsWorld {
protected:
    // Tells what happened, by turns: S the action, C the end.
    bool Buy(std::vector<DefaultConsume> price, std::vector<ICondition> conditions = {}, bool works = true) {
        // Emptied first, so that a refused purchase, which must not reach the action, leaves "".
        steps_.clear();
        CallbackPurchaseOperation purchase(
            std::move(price), std::move(conditions),
            [&, works] {
                steps_ += "S" + Held() + ";";
                return works;
            },
            [&] { steps_ += "C" + Held(); });
        return purchase.Purchase();
    }

    std::string steps_;
};

TEST_F(PurchaseTest, FirstTheActionThenThePrice) {
    ExpectError("消耗条件ID为空");
    GoodsBagUtility::GetGoods("notes").Add(1);
    // The condition asks for 500 coins and the price takes 400 of them. It passes because the
    // condition looks at what is held before paying.
    EXPECT_TRUE(Buy({{"goods_gold", 400}, {"notes", 1}}, {{ConditionTypeEnum::needCoins, "500"}}));
    // The action still sees all 500 coins and the note; the end sees 100 coins, and the note is
    // gone.
    EXPECT_EQ(steps_, "Sgoods_gold 500, goods_chip 20, notes 1;Cgoods_gold 100, goods_chip 20");

    EXPECT_FALSE(Buy({{"goods_gold", 50}}, {}, false)); // it didn't happen, so it costs nothing
    EXPECT_EQ(steps_, "Sgoods_gold 100, goods_chip 20;");
    EXPECT_EQ(Heard(), "");

    // All rows start from the 100 coins left above, so none may change the bag. Of the two in the
    // third row, -60 doesn't cancel 60. In the last row the coins suffice, so the message names
    // the members alone.
    const std::tuple<std::vector<DefaultConsume>, std::vector<ICondition>, const char*> refused[] = {
        {{{"goods_gold", 101}}, {}, "Needs Coinsx101|"},
        {{{"goods_gold", 60}, {"goods_gold", 60}}, {}, "Needs Coinsx60|"}, // each could be paid alone
        {{{"goods_gold", "-60"}, {"goods_gold", 60}}, {}, "Needs Coinsx60|"},
        {{{"ball", 0}}, {}, "Needs Ballx0|"}, // never seen one
        {{{"desk", 1}}, {}, "|"},             // nothing that can be paid
        {{{"", 1}}, {}, "|"},
        {{}, {{ConditionTypeEnum::needCoins, "9"}, {ConditionTypeEnum::needVIP, "30"}}, "30 members|"},
    };
    for (const auto& [price, conditions, message] : refused) {
        EXPECT_FALSE(Buy(price, conditions)) << message;
        EXPECT_EQ(steps_, "");
        EXPECT_EQ(Heard(), message);
    }
    EXPECT_EQ(Held(), "goods_gold 100, goods_chip 20");
    EXPECT_TRUE(Buy({}));
    // A price of 0 passes here because coins are in the bag; the same price in balls was refused
    // above.
    EXPECT_TRUE(Buy({{"goods_gold", 0}}));
    // Without an action there is nothing to buy, even if nothing is asked for it.
    EXPECT_FALSE(CallbackPurchaseOperation({}, {}, {}).Purchase());
}

TEST_F(PurchaseTest, APriceInParts) {
    GoodsBagUtility::GetGoods("notes").Add(1);
    const std::vector<DefaultConsume> price{{"goods_gold", 100}, {"notes", 2}, {"desk", 1}, {"goods_diamond", 123456}};
    std::vector<DefaultConsume> missing;
    EXPECT_FALSE(ConsumeHelper::CheckConsume(price, &missing));
    // What can't be paid is listed with its full count: 2 notes, although one of them is there.
    EXPECT_EQ(missing, (std::vector<DefaultConsume>{{"notes", 2}, {"desk", 1}, {"goods_diamond", 123456}}));
    // NeedCount is what is lacking, 2 - 1 = 1. The note itself stays, as Held shows at the end.
    EXPECT_EQ(ConsumeHelper::PayConsome(price[1], true).NeedCount, 1);
    // The desk can't be paid with and is left out. 123456 is cut to 123.4K; rounding would give
    // 123.5K.
    EXPECT_EQ(ConsumeHelper::ConvertToString(price), "Needs Coinsx100, Notesx2, Diamondsx123.4K");
    std::vector<PayConsumeResult> results;
    // Not all or nothing: the coins are taken although the whole fails, so 500 - 100 = 400 are
    // left. Call CheckConsume first where that matters.
    EXPECT_FALSE(ConsumeHelper::PayConsomes(price, &results));
    ASSERT_EQ(results.size(), price.size());
    EXPECT_TRUE(results[0].PaySuc);
    EXPECT_EQ(results[1].NeedCount, 1);
    EXPECT_EQ(Held(), "goods_gold 400, goods_chip 20, notes 1");
}

TEST_F(PurchaseTest, Awards) {
    ExpectError("数据缓存为空");
    ExpectError("id为nothing");
    Text("Common_Awards_Coins_Format1", "{0} coins");
    Text("AddDiamond_Format1", "{0} diamonds");
    Text("Addmember_Format1", "{0} members");
    Text("achv_AddVIP_Format1", "a club of {0}");
    // The words above were added after the start, so the game has to start again to know them.
    NextRun();

    const std::vector<DefaultGoods> goods{
        {"goods_gold", 100}, {"goods_gold", 50}, {"goods_diamond", 1500}, {"notes", 0}};
    GetGoodsAwardsOperation claim(goods);
    claim.mul = 2;
    EXPECT_TRUE(claim.ClaimAwards());
    // Entries of one kind are told as one: (100 + 50) * 2 = 300. Notes are named even with a count
    // of 0.
    EXPECT_EQ(Heard(), "<Sprite=coin/> x300 <Sprite=gem/> x3.0K <Sprite=notes/> x0 |");
    EXPECT_EQ(Held(), "goods_gold 800, goods_chip 20, goods_diamond 3000");
    EXPECT_FALSE(GetGoodsAwardsOperation({}).ClaimAwards());

    using Goods = std::vector<DefaultGoods>;
    EXPECT_EQ(AwardHelper::GetAwardsMessage(Goods{{"goods_gold", 100}, {"notes", ""}, {"goods_vip", 3}}),
              "<Sprite=coin/>\u00a0x100  <Sprite=members/>\u00a0x3");
    // Notes without a count are left out, but the gap in front of them stays, so the text ends in
    // two spaces.
    EXPECT_EQ(AwardHelper::GetAwardsMessage(Goods{{"goods_gold", 1}, {"notes", ""}}), "<Sprite=coin/>\u00a0x1  ");

    // The flag chooses between two wordings for members. Goods without words of their own get name
    // and count, and an unknown id gives an empty text.
    const std::tuple<DefaultGoods, bool, const char*> words[] = {
        {{"goods_gold", 7}, false, "7 coins"},
        {{"goods_diamond", 12345}, false, "12.3K diamonds"},
        {{"goods_vip", 3}, false, "3 members"},
        {{"goods_vip", 3}, true, "a club of 3"},
        {{"notes", 2}, false, "Notes x2"},
        {{"desk", 1}, false, "Desk x1"},
        {{"nothing", 1}, false, ""},
    };
    for (const auto& [award, vipAchv, text] : words) {
        EXPECT_EQ(AwardHelper::ConvertToString(award, vipAchv), text);
    }
}

} // namespace
} // namespace cafe

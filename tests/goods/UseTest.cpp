/*
 * Checks what using goods from the bag costs and announces, and which decorations a use request
 * passes on. The first test steers a registered effect through static flags and runs one bag
 * through a table of cases. The second puts its own hall behind UseHallDecOperation and reads back
 * the ids that reached it.
 */
#include "../QuietCafe.h"
#include "GoodsWorld.h"

#include "core/events/HallEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "goods/use/UseGoodsOperation.h"

namespace cafe {
namespace {

struct Effect final : IUseConsumeRealize {
    bool CanUse() override { return canUse; }
    bool Use() override {
        ++uses;
        return works;
    }
    // Static, because USE_EFFECT is given the type and not an object that the test could reach.
    inline static bool canUse, works;
    inline static int uses;
};
USE_EFFECT("notes", Effect);

using UseTest = GoodsWorld;

TEST_F(UseTest, WhatHasNoEffectIsNotLost) {
    ExpectError("ID不合法 [desk]");
    std::string events;
    MEventCentre::AddListener<OnUseConsumeGoodsArgs>(
        MEventType::OnUseConsumeGoods, [&](const OnUseConsumeGoodsArgs& args) { events += args.ID + ";"; });
    GoodsBagUtility::GetGoods("notes").Add(3);
    GoodsBagUtility::GetGoods("ball").Add(3);
    struct Case {
        const char* id;
        int count;
        bool canUse, works, isUsed;
        int left;
    };
    const Case cases[] = {
        {"notes", 2, true, true, true, 1},   {"notes", 2, true, true, false, 1}, {"notes", 1, false, true, false, 1},
        {"notes", 1, true, false, false, 1}, {"notes", 0, true, true, false, 1}, {"ball", 1, true, true, false, 3},
        {"desk", 1, true, true, false, 0},
    };
    // The rows share one bag, so their order matters: 3 notes less 2 leave 1, and that one must
    // survive the four refusals that follow.
    for (const Case& each : cases) {
        Effect::canUse = each.canUse;
        Effect::works = each.works;
        const BagGoodsOperation goods = GoodsBagUtility::GetGoods(each.id);
        EXPECT_EQ(goods.UseItem(each.count), each.isUsed) << each.id;
        EXPECT_EQ(goods.GetGoodsCount(), each.left) << each.id;
    }
    // The first row spends 2 notes in one call, and the row whose effect fails is tried too, but
    // sends no event.
    EXPECT_EQ(Effect::uses, 2);
    EXPECT_EQ(events, "notes;");
}

TEST_F(UseTest, AComputerNeedsItsDesk) {
    struct Hall : quiet::Decorations {
        std::string GetUsedDecoration(HallDecorateTypeEnum type) const override {
            // With only the first desk in use, pc1 passes, while pc3 is refused with its own
            // number, 3, in the message.
            return type == HallDecorateTypeEnum::Desk1 ? "desk" : "";
        }
        bool UseDecoration(std::string_view id) const override {
            used += std::string(id) + ";";
            return true;
        }
        mutable std::string used;
    };
    api::StandIn<Hall> hall;
    Text("Msg_NeedDesk_Format1", "first desk {0}");
    NextRun();
    EXPECT_TRUE(UseHallDecOperation("pc1").Use());
    EXPECT_TRUE(UseHallDecOperation("table").Use());
    EXPECT_FALSE(UseHallDecOperation("pc3").Use());
    EXPECT_FALSE(UseHallDecOperation("unknown").Use());
    EXPECT_EQ(hall.used, "pc1;table;");
    EXPECT_EQ(Heard(), "first desk 3|");
}

} // namespace
} // namespace cafe

/*
 * Plays out what happens on the hall's floor: coins and members are dropped, heaped, picked up and
 * flown to the counter, rubbish is made, swept and smelt, and what lies there goes into the save.
 * The tests hold three things against each other: Coins() for what has been paid, OnFloor() for
 * the coins still lying there and heard for what was announced. A pick-up pays when its flight
 * ends, so time must pass between picking and counting, unless the counter is gone or everything
 * is being saved.
 */
#include "EconomyWorld.h"

#include "core/MAudioManager.h"
#include "core/events/HallEvents.h"
#include "engine/base/Random.h"
#include "goods/GoodsID.h"
#include "goods/purchases/BasePurchaseOperation.h"
#include "hall/decorations/HallDecController.h"
#include "hall/floor/RubbishFactory.h"
#include "ui/names/WindowName.h"

namespace cafe {
namespace {

struct EconomyFloor : EconomyWorld {
    EconomyFloor() {
        OpenEmpty();
        // Each pick-up adds its kind and amount to heard, so one comparison tells how often
        // something was announced, how much and in what order.
        MEventCentre::AddListener<OnPickUpDropNodeArgs>(MEventType::OnPickUpDropNode, [this](const auto& args) {
            heard += args.goods.GetGoodsID() + " " + args.goods.GetGoodsCount() + ", ";
        });
    }
    std::string heard;
};

TEST_F(EconomyFloor, ATapTakesTheSameKindNearbyAndPaysWhenItLands) {
    const std::int64_t before = Coins();
    // The reach lies between 0.9 and 1.1, so 5, 7 and 9 come together as 21. The far 100 and the
    // member stay, which makes two left at the end.
    DropAwardNode& tapped = Drop(5, {0, 0});
    Drop(7, {0.6F, 0});
    Drop(9, {0, 0.9F});
    Drop(100, {0, 1.1F});                          // too far
    Drop(3, {0.2F, 0.2F}, DropAbleAwardType::VIP); // a member, no coins
    Drop(50, {0.3F, 0}).LoseDestroy(0.5F);         // a thief has it
    Frames(1);
    Tap(tapped.GetNode());
    tapped.PickUp(); // the cashier comes too late
    EXPECT_EQ(Coins(), before);
    Seconds(1);
    EXPECT_EQ(Coins(), before + 21);
    EXPECT_EQ(heard, "goods_gold 21, ");
    EXPECT_EQ(OnFloor(), 100);
    EXPECT_EQ(DropAward::All().size(), 2);
}

TEST_F(EconomyFloor, CoinsRingForThePlayerAlone) {
    const auto rang = [] { return MAudioManager::Instance().GetNode().Find("SoundEffect_Recieved") != nullptr; };
    DropAwardNode& collected = Drop(5, {0, 0});
    Frames(1);
    // The silent pick-up goes first, as the sound of the tap might still be found afterwards.
    collected.PickUp(); // by the cashier
    Seconds(2);
    EXPECT_FALSE(rang());
    DropAwardNode& tapped = Drop(5, {0, 0});
    Seconds(1); // it bounces
    Tap(tapped.GetNode());
    Seconds(2);
    EXPECT_TRUE(rang());
}

TEST_F(EconomyFloor, SweepingIsHeardWhereItIsSeen) {
    for (const bool isInSight : {false, true}) {
        engine::Node& eye = engine::Camera::Main().GetNode();
        eye.SetWorldPosition(Vec3(0, isInSight ? 0 : -50, eye.WorldPosition().z));
        EXPECT_TRUE(RubbishNode::CreateRubbish(Vec2{0, 0}));
        RubbishNode::All().back()->PickRubbish(false); // by the cleaner
        EXPECT_EQ(MAudioManager::Instance().GetNode().Find("SoundEffect_Sweep") != nullptr, isInSight);
    }
}

TEST_F(EconomyFloor, WhatIsBoughtSoundsOtherThanWhatIsRefused) {
    const auto heardNow = [this](std::int64_t price) {
        Seconds(6); // what was heard before is forgotten
        CallbackPurchaseOperation({{GoodsID::ID_GOLD, price}}, {}, [] { return true; }).Purchase();
        const engine::Node& voices = MAudioManager::Instance().GetNode();
        return std::pair(voices.Find("SoundEffect_Purchase") != nullptr, voices.Find("SoundEffect_Refuse") != nullptr);
    };
    EXPECT_EQ(heardNow(1), std::pair(true, false));
    EXPECT_EQ(heardNow(Coins() + 1), std::pair(false, true));
}

TEST_F(EconomyFloor, AHeapThatGrowsQuicklyComesBackToItsSize) {
    for (int i = 0; i < 30; ++i) {
        Drop(1, {0, 0});
    }
    Seconds(2);
    const DropAwardNode& heap = Drop(1, {0, 0});
    for (int i = 0; i < 10; ++i) {
        // Three frames are a twentieth of a second, so the heap is made to grow again in quick
        // succession. If each growth took the size of that moment as its normal one, the heap
        // would end up larger than 1.
        Frames(3);
        ASSERT_EQ(&Drop(1, {0, 0}), &heap);
    }
    Seconds(2);
    EXPECT_FLOAT_EQ(heap.GetNode().FindDeep("Body")->Scale().x, 1);
}

TEST_F(EconomyFloor, FromThirtyOnPaymentsAreHeaped) {
    for (int i = 0; i < 29; ++i) {
        Drop(1, {static_cast<float>(i % 6) - 2.5F, static_cast<float>(i / 6) - 2});
    }
    DropAward::All().back()->SetPicked(); // on its way already
    // The thirtieth payment makes no node of its own but joins one that lies there: 1 + 10 = 11.
    // The next finds the same heap, so 29 nodes remain.
    DropAwardNode& heap = Drop(10, {0, 3});
    EXPECT_EQ(heap.GoodsAward().Count(), 11);
    EXPECT_EQ(&Drop(10, {0, 3}), &heap);
    Frames(1);
    EXPECT_EQ(DropAward::All().size(), 29);
}

TEST_F(EconomyFloor, WhatIsPaidLandsOrLies) {
    engine::Random& random = engine::Random::Get();
    const std::int64_t before = Coins();
    std::int64_t paid = 0;
    for (int i = 0; i < 2000; ++i) {
        const int count = random.Int(1, 100);
        const float x = random.Float(-3, 3);
        Drop(count, {x, random.Float(-4, 3)});
        paid += count;
        if (const std::vector<DropAward*> all = DropAward::All(); random.Int(0, 12) == 0) {
            // The index relies on Int leaving out its upper end, as size() itself would lie
            // outside. The list can't be empty, since a payment was dropped just before.
            auto* const any = all[static_cast<std::size_t>(random.Int(0, static_cast<int>(all.size())))];
            dynamic_cast<DropAwardNode*>(any)->PickUp(random.Int(0, 2) == 0);
        }
        Frames(random.Int(0, 4));
    }
    // The last ones picked have landed by then, so each coin is either paid or on the floor. A
    // coin lost or paid twice would upset the sum.
    Seconds(1);
    EXPECT_EQ(Coins() - before + OnFloor(), paid);
    EXPECT_GT(Coins(), before);
}

// Whatever hides the counter, or ends the game: what was picked up belongs to the player, once.
TEST_F(EconomyFloor, WhatFliesIsPaidEvenWhenItsCounterGoes) {
    const std::int64_t before = Coins();
    Drop(5, {0, 0}).PickUp();
    Frames(5);
    WindowManager::Instance().Close(WindowName::Window_Main);
    EXPECT_EQ(Coins(), before + 5);
    Drop(6, {0, 0}).PickUp(); // without a counter it is there at once
    EXPECT_EQ(Coins(), before + 11);
    // The flight that was cut short must not pay a second time.
    Seconds(1);
    EXPECT_EQ(Coins(), before + 11);
    EXPECT_EQ(heard, "goods_gold 5, goods_gold 6, ");
}

TEST_F(EconomyFloor, WhatLiesThereIsKeptFromTheNextFrameOn) {
    const auto count = [](std::string_view what) {
        int found = 0;
        const std::string kept = Kept();
        for (std::size_t place = kept.find(what); place != std::string::npos; place = kept.find(what, place + 1)) {
            ++found;
        }
        return found;
    };
    Drop(5, {0, 0});
    DropAwardNode& second = Drop(7, {0.5F, 0});
    EXPECT_TRUE(RubbishNode::CreateRubbish(Vec2{1, 1}));
    EXPECT_TRUE(RubbishNode::CreateRubbish(Vec2{1, 2}));
    Frames(2);
    EXPECT_EQ(count("\"DropAward\""), 2);
    EXPECT_EQ(count("\"Rubbish\""), 2);
    second.PickUp();
    RubbishNode::All().front()->PickRubbish(true);
    Frames(2);
    EXPECT_EQ(count("\"Rubbish\""), 1);
    Seconds(1); // until it has landed it may still come back
    // None is left, because the second took the first along from 0.5 away: 5 and 7 are announced
    // as 12.
    EXPECT_EQ(count("\"DropAward\""), 0);

    Drop(9, {0, 0}).PickUp();
    // Called in the same frame as the pick-up: what is still flying is paid out at once instead of
    // being written to the save.
    DropAwardNode::SerializeAll();
    EXPECT_EQ(count("\"DropAward\""), 0);
    EXPECT_EQ(heard, "goods_gold 12, goods_gold 9, ");
}

TEST_F(EconomyFloor, TooMuchRubbishSmellsUntilItIsGone) {
    const int limit = RubbishNode::LimitCount();
    RubbishFactory::CreateRubbish(limit + 5);
    EXPECT_EQ(RubbishNode::RubbishCount(), limit);
    EXPECT_FALSE(RubbishNode::CreateRubbish(Vec2{0, 0}));
    EXPECT_TRUE(HallDecController::IsSmelly());
    RubbishNode* const piece = RubbishNode::All().front();
    piece->GetNode().SetWorldPosition(Vec3(0, -2.4F, 0)); // no other may lie on top of it
    Frames(1);
    Tap(piece->GetNode());
    EXPECT_TRUE(piece->WasPicked());
    piece->PickRubbish(false); // the cleaner comes too late
    // One piece below the limit is enough to end the smell, but not at once: it is still there
    // after one second and gone after two.
    Seconds(1);
    EXPECT_TRUE(HallDecController::IsSmelly());
    Seconds(1);
    EXPECT_FALSE(HallDecController::IsSmelly());
    EXPECT_EQ(TakeLog(), "[每日任务] 生成新的每日任务\n") << "the first day begins, and nothing else is logged";
}

// Saves may have been tampered with.
TEST_F(EconomyFloor, OnlyKnownThingsComeOutOfASave) {
    for (const char* const name : {"", "../saves/InBagItemUserData", "floor_money"}) {
        EXPECT_FALSE(RubbishNode::CreateRubbish({name, "0", "0", "0"})) << name;
    }
    EXPECT_TRUE(RubbishNode::CreateRubbish({"Rubbish2", "0.5", "x", ""}));
    // The "x" can't be read as a number and becomes 0, and so the piece lies at (0.5, 0).
    EXPECT_EQ(Vec2(RubbishNode::All().front()->GetNode().WorldPosition()), (Vec2{0.5F, 0}));
}

} // namespace
} // namespace cafe

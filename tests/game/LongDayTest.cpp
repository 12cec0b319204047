#include "../GameWorld.h"
#include "Bookkeeper.h"

#include "characters/customers/CustomerFactory.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "core/MAudioManager.h"
#include "engine/anim/Tweens.h"
#include "engine/scene/Scene.h"
#include "engine/time/Routine.h"
#include "goods/GoodsFactory.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/floor/RubbishNode.h"
#include "hall/games/PcGameUserData.h"
#include "hall/seats/HallPCController.h"
#include "mainview/GameView_Main.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"

#include <map>

namespace cafe {
namespace {

// A café in which everything is open, with an owner who looks after it once a second.
struct LongDayTest : GameWorld {
    std::map<std::uint64_t, int> came; // guests, and the second in which they were first seen

    LongDayTest() : GameWorld(24) {
        Do("enter");
        Do("goods goods_vip +100000");
        auto& owned = GameDataManager::Record<HallDecorationUserData>();
        for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().HallDecorates()) {
            owned.AddDec(piece.id(), false);
            owned.UseDecoration(piece.id());
        }
        for (const PcGameCfg& each : GameDataManager::PcGameCfgs().DesList()) {
            GameDataManager::Record<PcGameUserData>().BuyItem(each.id());
        }
        Do("step 10");
        Do("enter");
    }

    static GameView_Main& View() {
        return *GameViewManager::Instance().GetActive<GameView_Main>(GameViewName::GameView_Main);
    }
    static std::vector<CustomerNode*> Guests() {
        std::vector<CustomerNode*> guests;
        for (const Ref<CustomerNode>& guest : GameFactoryManager::Find<CustomerFactory>()->HallCustoms()) {
            if (guest) {
                guests.push_back(guest.Get());
            }
        }
        return guests;
    }

    void LookAfterEverybody(int second) {
        Do("enter"); // somebody new may have introduced himself
        for (int i = 0; i < 3 && Tap("PlayGameBubble"); ++i) {
        }
        if (second % 5 == 0) {
            Tap("Drop_coins");
            Tap("Drop_vip");
            Tap("Rubbish");
            for (const Ref<Hall_PC_Site>& seat : HallPCController::Instance().HallPCGroups()->GetAllPC()) {
                const HallPCDamagedInfo& wear = seat->GetRepareDamage()->GetDamagedInfo();
                HallPCController::Instance().SetRepare(wear.type, wear.orientation);
            }
        }
        Do("step 1");
        for (const CustomerNode* const guest : Guests()) {
            const int since = came.try_emplace(guest->Id(), second).first->second;
            ASSERT_LT(second - since, 300) << guest->ReadID() << " " << guest->BehaviorState()->StateName();
        }
    }

    // What there is when the last guest has gone and the floor is clean.
    std::map<std::string, std::size_t> CloseAndCount(int& second) {
        View().ToggleAutoEnterCustomer(false);
        Do("visitors off");
        const auto isOver = [] {
            const auto& visitors = GameFactoryManager::Find<CustomerFactory>()->SpecialCustomers();
            return std::ranges::none_of(visitors, [](const auto& visitor) { return bool(visitor); }) &&
                   Guests().empty() && DropAward::All().empty() && RubbishNode::All().empty();
        };
        for (const int last = second + 400; second < last && !isOver() && !HasFatalFailure(); ++second) {
            LookAfterEverybody(second);
            while (Tap("Drop_coins") || Tap("Drop_vip") || Tap("Rubbish")) {
            }
        }
        EXPECT_TRUE(isOver()) << Guests().size() << " guests, " << DropAward::All().size() << " drops";
        for (const Ref<Hall_PC_Site>& seat : HallPCController::Instance().HallPCGroups()->GetAllPC()) {
            EXPECT_EQ(seat->GetUseDecUser(), nullptr) << seat->GetNode().Path();
        }
        do { // some rubbish falls by itself
            while (Tap("Rubbish")) {
            }
            Do("step 4");
        } while (!RubbishNode::All().empty());
        std::map<std::string, std::size_t> counts{{"routines", engine::Routines::Get().Count()},
                                                  {"timers", engine::Engine::Get().timers.Count()},
                                                  {"tweens", engine::Tweens::Get().Count()}};
        // A sound gets its voice when it is first heard, and keeps it; which ones have been heard is luck.
        const engine::Node& voices = MAudioManager::Instance().GetNode();
        EXPECT_LE(voices.ChildCount(), 20U) << "voices should be used again";
        engine::Scene::Get().Root().Visit([&](const engine::Node& node) {
            ++counts[node.Path()];
            return &node != &voices;
        });
        return counts;
    }
};

TEST_F(LongDayTest, NothingIsLeftOverAndEveryCoinArrives) {
    auto& books = View().GetNode().Add<Bookkeeper>();
    const std::int64_t coins = GoodsBagUtility::Coin().GetGoodsCount(), cards = GoodsBagUtility::VIP().GetGoodsCount();
    int second = 0;
    const auto play = [&](int seconds) {
        View().ToggleAutoEnterCustomer(true);
        Do("visitors on");
        Do("cause special_cus_2001");
        for (const int end = second + seconds; second < end && !HasFatalFailure(); ++second) {
            LookAfterEverybody(second);
        }
        return CloseAndCount(second);
    };
    const auto morning = play(300);
    const auto evening = play(1800);
    std::vector<std::pair<std::string, std::size_t>> changed;
    std::ranges::set_symmetric_difference(morning, evening, std::back_inserter(changed));
    EXPECT_TRUE(changed.empty()) << testing::PrintToString(changed);
    EXPECT_GT(came.size(), 400U) << "the café should be full of life";
    EXPECT_GT(books.paid[DropAbleAwardType::Coins], 10'000);
    EXPECT_EQ(GoodsBagUtility::Coin().GetGoodsCount() - coins, books.paid[DropAbleAwardType::Coins] - books.stolen);
    EXPECT_GT(books.stolen, 0);
    EXPECT_EQ(GoodsBagUtility::VIP().GetGoodsCount() - cards, books.paid[DropAbleAwardType::VIP]);
}

TEST_F(LongDayTest, AFullHallIsDrawnInFewCalls) {
    for (int i = 0; i < 30; ++i) {
        const Vec2 place{0.9F * static_cast<float>(i % 5) - 2, 0.9F * static_cast<float>(i / 5) - 3};
        GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::Coins, 20 * i + 1, place);
    }
    auto& customers = *GameFactoryManager::Find<CustomerFactory>();
    constexpr int kArrivals = 90, kPictures = 20;
    std::size_t calls = 0;
    for (int i = 0; i < kArrivals; ++i) {
        customers.SpawnCustom(customers.GetRandCustomer_FromCanCome(), CustomerBehaviorCondition::AutoEnter);
        Do("step 0.45");
        Do("enter");
        if (i >= kArrivals - kPictures) {
            engine::Engine::Get().TakePicture();
            calls += engine::Engine::Get().GetWork().drawingCalls;
        }
    }
    EXPECT_GE(Guests().size(), 35U);
    EXPECT_LE(calls, 16U * kPictures);
}

} // namespace
} // namespace cafe

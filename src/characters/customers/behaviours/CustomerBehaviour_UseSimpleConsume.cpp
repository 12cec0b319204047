/*
 * Lets a customer buy at the hall's counters until a roll fails, then sends him on. IConside rolls
 * against BuyChance, has LineUp choose a counter, and awaits ITryUseSimpleConsume, which waits in
 * line, takes a place and pays through IUseSimpleConsume. counter_ and freeSite_ carry a purchase
 * from step to step; Leave clears them, both between two purchases and when the state ends. In a
 * smelly hall SpCusController's routine runs instead.
 */
#include "characters/customers/behaviours/CustomerBehaviour_UseSimpleConsume.h"

#include "api/Staff.h"
#include "api/VipRoom.h"
#include "characters/special/SpCusController.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/MathTools.h"
#include "engine/base/Random.h"
#include "goods/GoodsFactory.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecController.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"

namespace cafe {

STATE_BEHAVIOUR(CustomerBehaviour_UseSimpleConsume);

using Condition = CustomerBehaviorCondition;
using Facing = AStarAgentForCharacter::Facing;

void CustomerBehaviour_UseSimpleConsume::Enter() {
    Run(HallDecController::IsSmelly() ? SpCusController::IOutBecauseBeg(&Customer()) : IConside());
}

void CustomerBehaviour_UseSimpleConsume::Leave() {
    if (counter_) {
        counter_->Queue()->DeQueue(Customer());
    }
    // GetFreeSite only proposes a place, and StartUse may refuse it, so he finishes only one that
    // has him as its user.
    if (freeSite_ && freeSite_->User() == &Customer().GetNode()) {
        freeSite_->FinishUse();
    }
    counter_ = nullptr;
    freeSite_ = nullptr;
}

// ---- to buy or not to buy

float CustomerBehaviour_UseSimpleConsume::BuyChance() const {
    constexpr float kPersuaded = 0.5F;
    const CustomerCfg* const config = Customer().Config();
    // A buying weight of zero gives 0 even while a salesperson works, and never reaches the
    // division below.
    if (config == nullptr || config->consumeweightsrange_size() < 2 || config->consumeweightsrange(0) <= 0) {
        return 0;
    }
    const auto buys = static_cast<float>(config->consumeweightsrange(0));
    const auto passes = static_cast<float>(config->consumeweightsrange(1));
    // Weights 30 and 70 give 0.3, or 0.8 while a salesperson works.
    return buys / (buys + passes) + (api::Staff::Get().IsSalespersonWorking() ? kPersuaded : 0);
}

engine::Routine CustomerBehaviour_UseSimpleConsume::IConside() {
    bool isHungry = false;
    while (MathTools::Simulation(BuyChance())) {
        // Set before LineUp, so a wish that finds no counter with room also rules out the VIP
        // room.
        isHungry = true;
        if (!LineUp()) {
            break;
        }
        co_await ITryUseSimpleConsume();
    }
    const bool isCurious = engine::Random::Get().Int(0, 100) < GameDataManager::GameSetting().halltovip();
    if (isCurious && !isHungry && api::VipRoom::Get().IsUnlock()) {
        Customer().Bubbles().SetLockBubble(false);
        Want(Condition::SimpleConsumeToVipConsume);
    } else {
        Want(Condition::ExitUseSimpleConsume);
    }
}

// ---- buying

// At any counter that is there and has room for one more.
bool CustomerBehaviour_UseSimpleConsume::LineUp() {
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    std::vector<HallSimpleConsumeNode*> open;
    if (hall != nullptr) {
        for (HallSimpleConsumeNode* const counter : hall->GetSimpleConsumes()) {
            if (counter != nullptr && counter->IsPurchasedAndEnable() && !counter->Queue()->IsFullQueue()) {
                open.push_back(counter);
            }
        }
    }
    counter_ = ExtendMethods::GetRandElement(open);
    return counter_ && counter_->Queue()->EnQueue(Customer());
}

engine::Routine CustomerBehaviour_UseSimpleConsume::ITryUseSimpleConsume() {
    constexpr float kPause = 0.3F;
    while (counter_ && counter_->IsPurchasedAndEnable()) {
        // Only the first in line asks for a place, which keeps the order of the queue. A refused
        // place is dropped and he tries again after 0.3 seconds. If the counter closes meanwhile,
        // the loop ends with freeSite_ null and he buys nothing.
        if (counter_->Queue()->Peek() == &Customer()) {
            freeSite_ = counter_->GetFreeSite();
        }
        if (freeSite_ && freeSite_->StartUse(Customer().GetNode())) {
            break;
        }
        freeSite_ = nullptr;
        co_await Seconds(kPause);
    }
    if (counter_) {
        // He leaves the line before he walks to his place, so that the next one can ask for a
        // place while he is served.
        counter_->Queue()->DeQueue(Customer());
    }
    if (freeSite_) {
        co_await Walker().GoTo(freeSite_->UsePosition());
        co_await IUseSimpleConsume();
    }
    // Resets both references for the next purchase. It has to come after the payment, which reads
    // the counter's config and the place's position.
    Leave();
}

// Chooses, turns round to us, and enjoys it.
engine::Routine CustomerBehaviour_UseSimpleConsume::IUseSimpleConsume() {
    constexpr float kDrink = 2.4F; // as long as people take for a cup
    const auto seconds =
        static_cast<float>(ExtendMethods::ToInt(GameDataManager::GameSetting().hallsimpeconsumeusetime()));
    Walker().Face(Facing::Away);
    // The setting covers the whole stay: 10 seconds are 7.6 of choosing and 2.4 of drinking, while
    // 2 seconds are all drinking.
    co_await Seconds(std::max(0.0F, seconds - kDrink));
    Customer().HoldInHand("held_cup");
    Customer().PlayAnim("Drink");
    co_await Seconds(std::min(seconds, kDrink));
    Customer().HoldInHand();
    Pay();
    PayTips();
}

void CustomerBehaviour_UseSimpleConsume::Pay() {
    const HallDecorateCfg* const config = counter_ ? counter_->Config() : nullptr;
    if (config != nullptr && freeSite_) {
        // The cast below drops the fraction: a total of 12.9 pays 12.
        const float price = AffectHelper::GetValueTotal(config->affects(), AffectTypeEnum::simpleConsumePayCoin);
        GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::Coins, static_cast<std::int64_t>(price),
                                              freeSite_->GetDropCoinsPos());
    }
}

void CustomerBehaviour_UseSimpleConsume::PayTips() {
    const CustomerCfg* const config = Customer().Config();
    if (config == nullptr || config->tipprobweightrange_size() < 2 || !freeSite_) {
        return;
    }
    const auto& weights = config->tipprobweightrange(); // with a tip, without
    // Index 0 means a tip: weights 1 and 3 give one in a quarter of the cases.
    if (MathTools::ChooseDataByWeight(std::array{0, 1}, [&](int which) { return weights[which]; }) == 0) {
        GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::Coins, ExtendMethods::ToInt(config->tipamount()),
                                              freeSite_->GetDropCoinsPos());
    }
}

} // namespace cafe

/*
 * Lets guests use the places at the hall's small stalls, and reports what was sold. GetFreeSite
 * offers the first place not in use once the decoration is owned; a guest takes it with StartUse,
 * and FinishUse frees it and tells the listeners. Validate finds the line and the places and ties
 * each place to its machine, and Started then hooks Sold to them, which the coffee bar and the
 * food court turn into a broadcast.
 */
#include "hall/scene/HallSimpleConsumeNode.h"

#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "cvgame/GameSetting.pb.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(HallSimpleConsumeNode_Sites);
COMPONENT(HallCoffeeBarNode);
COMPONENT(HallFoodcourtNode);
COMPONENT(HallSnacksNode);
COMPONENT(HallDrinksNode);

// ---- a place

Vec2 HallSimpleConsumeNode_Sites::UsePosition() const {
    return UsePosition_ ? UsePosition_->WorldPosition() : GetNode().WorldPosition();
}

Vec2 HallSimpleConsumeNode_Sites::GetDropCoinsPos() const {
    return m_RandPoint ? m_RandPoint->GetRandPoint() : UsePosition();
}

bool HallSimpleConsumeNode_Sites::StartUse(engine::Node& user) {
    // A place whose user's node is gone counts as free here, so the next guest can take it over
    // without FinishUse.
    if (IsUsing()) {
        return false;
    }
    isUsing_ = true;
    user_ = user;
    return true;
}

void HallSimpleConsumeNode_Sites::FinishUse() {
    user_ = nullptr;
    // The flag is cleared before the listeners run, so they find the place free, and a second call
    // tells them nothing. It is still set when the user has vanished, so that use counts as
    // finished too.
    if (std::exchange(isUsing_, false)) {
        onFinishUse();
    }
}

// ---- the machine

void HallSimpleConsumeNode::Validate() {
    BaseDecorateNode::Validate();
    if (!Queue_) {
        Queue_ = GetNode().GetBelow<QueueUpNode>(true);
    }
    if (Sites_.empty()) {
        for (HallSimpleConsumeNode_Sites* const site : GetNode().GetAllBelow<HallSimpleConsumeNode_Sites>(true)) {
            Sites_.emplace_back(site);
        }
    }
    for (const Ref<HallSimpleConsumeNode_Sites>& site : Sites_) {
        site->Node_ = this;
    }
}

void HallSimpleConsumeNode::Started() {
    BaseDecorateNode::Started();
    if (Queue_) {
        Queue_->SetMaxQueue(ExtendMethods::ToInt(GameDataManager::GameSetting().perequipqueuecountmax()));
    }
    for (const Ref<HallSimpleConsumeNode_Sites>& site : Sites_) {
        site->onFinishUse.Add(this, &HallSimpleConsumeNode::Sold);
    }
}

bool HallSimpleConsumeNode::IsPurchasedAndEnable() const {
    return !ReadID().empty() && GameDataManager::Record<HallDecorationUserData>().HasDecoration(ReadID());
}

HallSimpleConsumeNode_Sites* HallSimpleConsumeNode::GetFreeSite() const {
    const auto free = std::find_if(Sites_.begin(), Sites_.end(), [](const auto& site) { return !site->IsUsing(); });
    return free != Sites_.end() && IsPurchasedAndEnable() ? free->Get() : nullptr;
}

// ---- what missions count

void HallCoffeeBarNode::Sold() {
    MEventCentre::Broadcast(MEventType::OnSoldCoffee, OnSoldCoffeeArgs{});
}

void HallFoodcourtNode::Sold() {
    MEventCentre::Broadcast(MEventType::OnSoldFoodcourt, OnSoldFoodcourtArgs{});
}

} // namespace cafe

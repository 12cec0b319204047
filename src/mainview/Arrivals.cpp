/*
 * Lets guests into the café through four named coroutines, which ToggleAutoEnterCustomer starts
 * and stops together. One brings a single guest and ends; the other three loop, each drawing a new
 * pause from its own setting before every guest. They all end in Spawn, where the factory picks
 * the guest and the caller gives the reason for coming. The VIP loop first waits until its room
 * has a bar counter.
 */
#include "api/Guide.h"
#include "characters/customers/CustomerFactory.h"
#include "config/tables/GameSettings.h"
#include "core/CoroutineManager.h"
#include "core/ExtendMethods.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/base/Random.h"
#include "hall/decorations/HallDecController.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "mainview/GameView_Main.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"

// Who comes into the café, and when.
namespace cafe {
namespace {

// From one guest to the next. The game doesn't start on settings that have no such range.
template <class Range>
Seconds Pause(const Range& range) {
    return {engine::Random::Get().Float(ExtendMethods::ToFloat(range[0]), ExtendMethods::ToFloat(range[1]))};
}

// Gives null where no factory is found; the routines here don't use the result.
CustomerNode* Spawn(CustomerBehaviorCondition why) {
    auto* const customers = GameFactoryManager::Find<CustomerFactory>();
    return customers != nullptr ? customers->SpawnCustom(customers->GetRandCustomer_FromCanCome(), why) : nullptr;
}

} // namespace

void GameView_Main::ToggleAutoEnterCustomer(bool isActive) {
    Run("MToggleAutoEnterCustomer", MToggleAutoEnterCustomer(isActive));
}

engine::Routine GameView_Main::MToggleAutoEnterCustomer(bool isActive) {
    // Stopping waits for the tutorial too, not only starting.
    co_await engine::Until([] { return !api::Guide::Get().IsGuiding(); });
    if (isActive) {
        Run("IAutoEnterCustomer", IAutoEnterCustomer());
        Run("ICusA", ICusA());
        Run("ICusB", ICusB());
        Run("ICusVip", ICusVip());
    } else {
        // These names must match the ones used in Run above, and those in
        // GameView_Main::Destroyed, or a loop would go on.
        for (const char* const name : {"IAutoEnterCustomer", "ICusA", "ICusB", "ICusVip"}) {
            Stop(name);
        }
    }
}

engine::Routine GameView_Main::ICreateCus(Condition why) {
    // The guest comes a frame after the caller's checks, not in the same one.
    co_await NextFrame{};
    Spawn(why);
}

engine::Routine GameView_Main::IAutoEnterCustomer() {
    Spawn(Condition::EnterByPublicity);
    co_await Seconds(0.5F);
}

engine::Routine GameView_Main::ICusA() {
    const auto& range = GameDataManager::GameSetting().randspawnpublicitycustomtimerange();
    for (;;) {
        // The pause comes first, also after a refusal: a turn that finds the line too long is
        // lost, not kept for later. With a limit of 5, a line of 4 lets a guest in and a line of 5
        // doesn't.
        co_await Pause(range);
        // A tour guide's group waits for room, and would never find any.
        if (!GameFactoryManager::Find<CustomerFactory>()->IsGroupComing() &&
            HallDecController::GetCurrentBarCounterQueueCount() <
                HallDecController::GetBarCounterIgnoreAutoCustomerWhenQueueCount()) {
            co_await ICreateCus(Condition::EnterByPublicity);
        }
    }
}

engine::Routine GameView_Main::ICusB() {
    const auto& range = GameDataManager::GameSetting().randspawncustomtimerange();
    for (;;) {
        // Unlike ICusA, this loop doesn't look at the line at the bar.
        co_await Pause(range);
        co_await ICreateCus(Condition::AutoEnter);
    }
}

engine::Routine GameView_Main::ICusVip() {
    const auto& range = GameDataManager::GameSetting().vipguestcometime();
    // The flag belongs to the view, so when the loop is started again it skips the wait and
    // doesn't send the event twice.
    while (!IsUnlockVipRoom_) {
        if (!GameDataManager::Record<HallDecorationUserData>()
                 .GetUsedDecoration(HallDecorateTypeEnum::BarcounterZone)
                 .empty()) {
            IsUnlockVipRoom_ = true;
            EventCenter::SendEvent("UnlockVipRoom");
        }
        // Looks again each second until a counter is in use.
        co_await Seconds(1);
    }
    for (;;) {
        co_await Pause(range);
        co_await ICreateCus(Condition::WantVIPRoom);
    }
}

} // namespace cafe

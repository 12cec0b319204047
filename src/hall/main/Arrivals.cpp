/*
 * Lets guests into the café through named routines: one guest at once, then three endless streams,
 * one for each of the conditions EnterByPublicity, AutoEnter and WantVIPRoom.
 * ToggleAutoEnterCustomer runs a switching routine, which waits for the guide to end and then runs
 * or stops the four by name. Each stream reads its pause range from the settings when it starts,
 * draws a new length before every guest and goes through ICreateCus to Spawn, where the customer
 * factory picks and makes him.
 */
#include "characters/customers/CustomerFactory.h"
#include "config/tables/GameSettings.h"
#include "core/CoroutineManager.h"
#include "core/ExtendMethods.h"
#include "engine/base/Random.h"
#include "hall/decorations/HallDecController.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/main/GameView_Main.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"
#include "ui/ScreenHooks.h"

// Who comes into the café, and when.
namespace cafe {
namespace {

// From one guest to the next, as the settings have it.
struct Pause {
    template <class Range>
    explicit Pause(const Range& range) {
        if (range.size() >= 2) {
            least = ExtendMethods::ToFloat(range[0]);
            most = ExtendMethods::ToFloat(range[1]);
        }
        // Fewer than two values leave both bounds at 0 and end up here as well; the pause is then
        // a fixed 1 second.
        if (most <= 0) { // they would come in every frame
            LLog::e("顾客", "来客间隔配置错误");
            least = most = 1;
        }
    }
    Seconds Any() const { return {engine::Random::Get().Float(least, most)}; }

    float least = 0, most = 0;
};

CustomerNode* Spawn(CustomerBehaviorCondition why) {
    auto* const customers = GameFactoryManager::Find<CustomerFactory>();
    return customers != nullptr ? customers->SpawnCustom(customers->GetRandCustomer_FromCanCome(), why) : nullptr;
}

} // namespace

void GameView_Main::ToggleAutoEnterCustomer(bool isActive) {
    Run("MToggleAutoEnterCustomer", MToggleAutoEnterCustomer(isActive));
}

engine::Routine GameView_Main::MToggleAutoEnterCustomer(bool isActive) {
    // Switching off waits for the guide too, so the streams go on until it has ended.
    co_await engine::Until([] { return !ScreenHooks::IsGuiding(); });
    if (isActive) {
        Run("IAutoEnterCustomer", IAutoEnterCustomer());
        Run("ICusA", ICusA());
        Run("ICusB", ICusB());
        Run("ICusVip", ICusVip());
    } else {
        // Stop goes by name, so these must stay the same as the names given to Run above.
        for (const char* const name : {"IAutoEnterCustomer", "ICusA", "ICusB", "ICusVip"}) {
            Stop(name);
        }
    }
}

engine::Routine GameView_Main::ICreateCus(Condition why) {
    co_await NextFrame{};
    Spawn(why);
}

engine::Routine GameView_Main::IAutoEnterCustomer() {
    Spawn(Condition::EnterByPublicity);
    co_await Seconds(0.5F);
}

engine::Routine GameView_Main::ICusA() {
    const Pause pause(GameDataManager::GameSetting().randspawnpublicitycustomtimerange());
    for (;;) {
        co_await pause.Any();
        // The line is looked at after the pause, and a guest who would find it too long is
        // dropped, not put off: with a limit of 5, a count of 5 brings nobody, and the next try
        // comes a whole pause later.
        if (HallDecController::GetCurrentBarCounterQueueCount() <
            HallDecController::GetBarCounterIgnoreAutoCustomerWhenQueueCount()) {
            co_await ICreateCus(Condition::EnterByPublicity);
        }
    }
}

engine::Routine GameView_Main::ICusB() {
    const Pause pause(GameDataManager::GameSetting().randspawncustomtimerange());
    for (;;) {
        co_await pause.Any();
        co_await ICreateCus(Condition::AutoEnter);
    }
}

engine::Routine GameView_Main::ICusVip() {
    const Pause pause(GameDataManager::GameSetting().vipguestcometime());
    // The flag outlives this routine, so a later start skips the wait and doesn't send the event
    // again.
    while (!IsUnlockVipRoom_) {
        if (!GameDataManager::Record<HallDecorationUserData>()
                 .GetUsedDecoration(HallDecorateTypeEnum::BarcounterZone)
                 .empty()) {
            IsUnlockVipRoom_ = true;
            EventCenter::SendEvent("UnlockVipRoom");
        }
        co_await Seconds(1);
    }
    for (;;) {
        co_await pause.Any();
        co_await ICreateCus(Condition::WantVIPRoom);
    }
}

} // namespace cafe

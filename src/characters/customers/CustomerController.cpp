#include "characters/customers/CustomerController.h"

#include "api/Customers.h"
#include "characters/customers/CustomerUserData.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/TimerManager.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"

namespace cafe {

void CustomerController::SetCusCome(const std::string& id) {
    constexpr double kUntilIntroduced = 5;
    auto& records = GameDataManager::Record<CustomerUserData>();
    CustomerUserDataArgs* const customer = records.GetOrNewCustomer(id);
    if (customer == nullptr || !customer->SetCome()) {
        return;
    }
    records.SaveData();
    TimerManager::Instance().AddTimer(
        "DelayShowCusPop" + id, kUntilIntroduced,
        {this,
         [id] { PopManager::Instance().Open(PopName::Pop_NewCusEnter, {[id](PopBase& pop) { pop.SetID(id); }}); }});
}

engine::Routine CustomerController::IOutBecauseBeg(Ref<CustomerNode> customer) {
    co_await engine::Seconds(4);
    if (customer) {
        customer->SetBehaviourTransition_Bool(CustomerBehaviorCondition::Exit);
        customer->Bubbles().ShowBubble_Chat(
            ExtendMethods::GetRandElement(GameDataManager::GameSetting().exitbecausebegspeaklanid()));
    }
}

namespace {

struct CustomerAnswers final : api::Customers {
    engine::Routine OutBecauseBeg(Ref<engine::Node> guest) const override {
        return CustomerController::IOutBecauseBeg(guest->Get<CustomerNode>());
    }
};
ANSWERS(Customers, CustomerAnswers);

} // namespace
} // namespace cafe

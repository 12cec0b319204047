#include "characters/customers/CustomerController.h"

#include "characters/customers/CustomerUserData.h"
#include "core/TimerManager.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

void CustomerController::SetCusCome(const std::string& id) {
    auto& records = GameDataManager::Record<CustomerUserData>();
    CustomerUserDataArgs* const customer = records.GetOrNewCustomer(id);
    if (customer == nullptr || !customer->SetCome()) {
        return;
    }
    records.SaveData();
    IntroduceLater(id);
}

void CustomerController::IntroduceLater(const std::string& id) {
    constexpr double kUntilIntroduced = 5;
    TimerManager::Instance().AddTimer("DelayShowCusPop" + id, kUntilIntroduced, {this, [this, id] { Introduce(id); }});
}

void CustomerController::Introduce(const std::string& id) {
    // The pop would cover the scene, or come down on a game between two taps.
    if (scene_ || GameViewManager::IsGameOn()) {
        IntroduceLater(id);
        return;
    }
    PopManager::Instance().Open(PopName::Pop_NewCusEnter, {[id](PopBase& pop) { pop.SetID(id); }});
}

} // namespace cafe

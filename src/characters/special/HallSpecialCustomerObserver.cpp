/*
 * Decides when a special customer comes and which one, then has the factory spawn him. Two
 * routines start with the observer: one for a visitor already due, and an endless loop that waits
 * a random time between visitors; the passing of a day is a third occasion. They all end in
 * GenericSpCustomer, which picks an id, books it against the daily limit and brings him.
 * currentCus_ holds back the loop's countdown while somebody is there.
 */
#include "characters/special/HallSpecialCustomerObserver.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/special/DailySpecialCustomerController.h"
#include "characters/special/DailySpecialCustomerModel.h"
#include "characters/special/SpCusController.h"
#include "characters/special/SpecialCustomerNode.h"
#include "characters/special/SpecialCustomer_Overwrite_Template.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_DaoYou.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/MEventCentre.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {

GAME_OBSERVER(HallSpecialCustomerObserver, 9);

using engine::Routine;

HallSpecialCustomerObserver::HallSpecialCustomerObserver() {
    // An unknown time gives an empty optional, which doesn't equal 0, so nobody is brought on a
    // guess.
    if (DailySpecialCustomerModel::GetNextCustomerApearTimeRemain() == 0 &&
        DailySpecialCustomerController::Instance().mayCome) {
        engine::Routines::Get().Start(*this, IWaitForCreateSpCusByOffLineTime());
    }
    MEventCentre::AddListener(MEventType::OnInGameTimePassDay_NoArgs, {this, &HallSpecialCustomerObserver::OnPassDay});
    engine::Routines::Get().Start(*this, ICreateCusLoop());
}

void HallSpecialCustomerObserver::Clear() {
    // Both routines run on this object and must stop before it goes.
    engine::Routines::Get().StopAllOf(*this);
    MEventCentre::RemoveListener(MEventType::OnInGameTimePassDay_NoArgs,
                                 {this, &HallSpecialCustomerObserver::OnPassDay});
}

// ---- when

Routine HallSpecialCustomerObserver::IWaitForHall() {
    // Checked twice a second, so a visitor may come up to half a second after the hall is free.
    while (!SpCusController::IsPlayerInHall() || !DailySpecialCustomerController::Instance().mayCome) {
        co_await engine::Seconds(0.5F);
    }
}

Routine HallSpecialCustomerObserver::IWaitForCreateSpCusByOffLineTime() {
    co_await IWaitForHall();
    GenericSpCustomer();
}

Routine HallSpecialCustomerObserver::ICreateCusLoop() {
    co_await IWaitForHall();
    if (SpecialCustomer_Overwrite_DaoYou::GroupLeft() > 0) {
        // This one goes straight to Bring, without using up one of today's visits or moving the
        // next due time.
        Bring(std::string(SpecialCustomer_Overwrite_DaoYou::TARGER_ID));
    }
    while (true) {
        const auto& range = GameDataManager::GameSetting().spcuscomepasssecondonlinerange();
        float wait = engine::Random::Get().Float(ExtendMethods::ToFloat(range[0]), ExtendMethods::ToFloat(range[1]));
        while (wait > 0) {
            // The countdown stands still while a visitor is here: if he comes with 20 seconds
            // left, 20 are left when he has gone. Nothing here clears currentCus_, so this relies
            // on the reference testing false once his node is destroyed.
            if (currentCus_) {
                co_await engine::Seconds(0.1F);
            } else {
                wait -= engine::Clock::kFixedStep;
                co_await engine::NextFixedStep{};
            }
        }
        co_await IWaitForHall();
        GenericSpCustomer();
        co_await engine::Seconds(1);
    }
}

// ---- who

bool HallSpecialCustomerObserver::ExtraCondition(std::string_view id) {
    // A role is made just to be asked, and dropped again. An id without a role has no objection.
    const auto role = CustomerFactory::NewSpecialCustomBehaviour(id);
    return role == nullptr || role->MayCome();
}

// The same one comes twice in a row only when nobody else may.
std::string HallSpecialCustomerObserver::Choose() const {
    auto mayCome = GameFactoryManager::Find<CustomerFactory>()->SpecialCustomerFilter().GetSpCusRandList(
        &DailySpecialCustomerModel::ComeTimes);
    std::erase_if(mayCome, [](const CustomerCfg* each) { return !ExtraCondition(each->id()); });
    // Of A and B, with A last, only B stays. A alone is kept, or nobody would come.
    if (mayCome.size() > 1) {
        std::erase_if(mayCome, [this](const CustomerCfg* each) { return each->id() == lastSpCusID_; });
    }
    return mayCome.empty() ? "" : ExtendMethods::GetRandElement(mayCome)->id();
}

bool HallSpecialCustomerObserver::GenericSpCustomer() {
    // The saved due time isn't asked for here; callers decide when, this only whether.
    if (!DailySpecialCustomerController::Instance().mayCome || DailySpecialCustomerModel::GetRemainTimes() <= 0) {
        return false;
    }
    const std::string id = Choose();
    // The booking comes after the choice, so a day's visit isn't spent when nobody is suitable. It
    // does stay spent if the spawn then fails.
    if (id.empty() || !DailySpecialCustomerModel::RecordSpCusEnter()) {
        return false;
    }
    return Bring(id);
}

bool HallSpecialCustomerObserver::Bring(const std::string& id) {
    lastSpCusID_ = id;
    const SpecialCustomerNode* const visitor = GameFactoryManager::Find<CustomerFactory>()->SpawnSpecialCustom(id);
    if (visitor == nullptr) {
        return false;
    }
    currentCus_ = &visitor->GetNode();
    return true;
}

} // namespace cafe

/*
 * Records a guest's first visit and sees to it that he is introduced once the moment is right. The
 * visit sets and saves IsNew and starts a timer; when that runs out, the guest is introduced, put
 * off again or, during the first guide, simply marked as introduced. IsNew stays set until
 * SetIntroduced clears it, and at the start of the game whoever still has it gets a new timer.
 */
#include "characters/customers/CustomerController.h"

#include "api/Guide.h"
#include "characters/customers/CustomerUserData.h"
#include "config/tables/CustomerCfgs.h"
#include "core/TimerManager.h"
#include "services/adverts/FilmScreen.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/TransitionTool.h"
#include "ui/names/PopName.h"

namespace cafe {

void CustomerController::SetCusCome(const std::string& id) {
    auto& records = GameDataManager::Record<CustomerUserData>();
    CustomerUserDataArgs* const customer = records.GetOrNewCustomer(id);
    // Goes on only when SetCome reports true; any other visit changes nothing more here.
    if (customer == nullptr || !customer->SetCome()) {
        return;
    }
    customer->IsNew = true;
    records.SaveData();
    IntroduceLater(id);
}

void CustomerController::IntroduceLater(const std::string& id) {
    constexpr double kUntilIntroduced = 5;
    // The id is part of the timer's name, so guests who come shortly after one another wait under
    // separate names.
    TimerManager::Instance().AddTimer("DelayShowCusPop" + id, kUntilIntroduced, {this, [this, id] { Introduce(id); }});
}

bool CustomerController::IsBadMoment() const {
    const TransitionTool* const curtain = TransitionTool::Instance(); // another screen is on its way
    return scene_ || GameViewManager::IsGameOn() || api::Guide::Get().IsGuiding() ||
           (curtain != nullptr && curtain->IsInSight()) || StackPopManager::Instance().HandingStackPop() != nullptr ||
           FilmScreen::IsAnyShown();
}

void CustomerController::Introduce(const std::string& id) {
    const api::Guide& guide = api::Guide::Get();
    // Has to come before IsBadMoment, which is true during any guide and would only put him off. A
    // guide after the first one does just that.
    if (guide.IsGuiding() && !guide.IsFirstGuideOver()) {
        SetIntroduced(id); // the lesson is about him
    } else if (IsBadMoment()) {
        // Tried again every five seconds: with a scene that ends 12 seconds after the visit, the
        // tries at 5 and 10 fail and the one at 15 may succeed.
        IntroduceLater(id);
    } else {
        PopManager::Instance().Open(PopName::Pop_NewCusEnter, {[id](PopBase& pop) { pop.SetID(id); }});
    }
}

void CustomerController::SetIntroduced(std::string_view id) {
    auto& records = GameDataManager::Record<CustomerUserData>();
    // Saves only if the flag was set, so repeated calls cost no further saving.
    if (CustomerUserDataArgs* const customer = records.GetOrNewCustomer(id); customer != nullptr && customer->IsNew) {
        customer->IsNew = false;
        records.SaveData();
    }
}

// The game may have ended between somebody's first visit and his introduction.
AT_MOMENT(Ready, [] {
    for (const CustomerCfg& guest : GameDataManager::CustomerCfgs().DesList()) {
        const CustomerUserDataArgs* const known =
            GameDataManager::Record<CustomerUserData>().GetOrNewCustomer(guest.id());
        if (known != nullptr && known->IsNew) {
            CustomerController::Instance().IntroduceLater(guest.id());
        }
    }
});

} // namespace cafe

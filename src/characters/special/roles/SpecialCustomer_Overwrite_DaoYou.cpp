#include "characters/special/roles/SpecialCustomer_Overwrite_DaoYou.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/special/pops/Pop_SpCus_TourGuide.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "core/ReflectTools.h"
#include "startup/GameDataManager.h"
#include "ui/names/PopName.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_DaoYou);

engine::Routine SpecialCustomer_Overwrite_DaoYou::IGuiderEnter() {
    co_await IWaitToBeHeard("bubble_offer_tour");
    Offer<Pop_SpCus_TourGuide>(PopName::Pop_SpCus_TourGuide, [this](Pop_SpCus_TourGuide& pop) {
        pop.SetOnCloseCallback({this, [this, &pop] { isWanted_ = pop.IsWatchedAds(); }});
    });
    co_await IWaitUntilGone(PopName::Pop_SpCus_TourGuide);
    if (isWanted_) {
        co_await IGuideAction();
        isInitiativeExit_ = true;
    }
    SetExit();
}

// The player has paid for her group with a film, and a full line at the bar would turn them away: she waves each one in
// when there is room. Not for ever, as the line may never move.
engine::Routine SpecialCustomer_Overwrite_DaoYou::IGuideAction() {
    constexpr float kApart = 0.5F;
    float waited = 0;
    SpCustomer().PlayAnim("WorkLoop");
    auto& customers = *GameFactoryManager::Find<CustomerFactory>();
    customers.SetGroup(&SpCustomer().GetNode());
    for (auto left = ExtendMethods::ToLong(GameDataManager::GameSetting().spcusguiderparams(0)); left > 0; --left) {
        for (; waited < kPatience && customers.IsCustomerQueueFull(false); waited += kApart) {
            co_await engine::Seconds(kApart);
        }
        customers.SpawnCustom(customers.GetRandCustomer_FromCanCome(), CustomerBehaviorCondition::EnterByPublicity);
        co_await engine::Seconds(kApart);
    }
    customers.SetGroup(nullptr);
}

} // namespace cafe

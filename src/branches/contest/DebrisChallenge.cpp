/*
 * Takes a try at a city's contest from the checks through payment to what follows its end. Start
 * hands OnWon and OnPKEnd to the contest screen as callbacks, and both rely on the city and the
 * opponents that Start has stored. The checks run first and payment comes after them, so a refusal
 * on the way costs nothing.
 */
#include "branches/contest/DebrisChallenge.h"

#include "branches/appointing/lists/SubbranchShopManagerListViewConroller.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/rivals/PKDebrisAwardChose.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "branches/stamina/SubbranchAddPKHPViewController.h"
#include "core/MEventCentre.h"
#include "services/analytics/MStatisticsHelper.h"
#include "ui/UIManager.h"

namespace cafe {

bool DebrisChallenge::Start(int city, const std::vector<const ::CustomerCfg*>& looks) {
    SubbranchUserData_City* const own = Subbranch::GetCityUserData(city);
    // Also keeps city_ and looks_ of a running contest from being overwritten. No message is shown
    // here.
    if (own == nullptr || SubbranchPKViewController::Instance().IsPlaying()) {
        return false;
    }
    // One manager for each opponent, and at least one even if looks is empty: three opponents need
    // three managers.
    if (SubbranchShopManagerUtility::User().mgrs.size() < std::max<std::size_t>(1, looks.size())) {
        UIManager::Refuse("店长不足");
        return false;
    }
    // Has to come before the comparison, or tries that have returned meanwhile wouldn't count.
    own->RecoverTimeRemain(); // with the tries that are back by now
    if (own->PkSurplusNum < 1) {
        UIManager::Refuse("UI_MessageWaitForChallengeRecover");
        return false;
    }
    if (!SubbranchAddPKHPViewController::Instance().Pay(Subbranch::GetGathering(city)->HPPrice)) {
        return false;
    }
    // The try is taken only after Pay has succeeded.
    own->SubPKNum();
    city_ = city;
    looks_ = looks;
    MEventCentre::Broadcast(MEventType::OnSubbranckPKDebris);
    MStatisticsHelper::TD_Event("分店挑战", "分店类型", "挑战了一次碎片分店");
    SubbranchPKViewController::Instance().Open(SubbranchPKViewModel::ForDebris(city, looks),
                                               {this, &DebrisChallenge::OnWon}, {this, &DebrisChallenge::OnPKEnd});
    return true;
}

void DebrisChallenge::OnWon() {
    DebrisPool::Deal(Subbranch::GetGathering(city_)->DebrisPool);
}

void DebrisChallenge::OnPKEnd(PKResultClickBtn how) {
    // Done for each outcome, before a new screen or another try begins.
    SubbranchEnemyStoreMapViewController::Instance().ReSortCus();
    switch (how) {
    case PKResultClickBtn::Succ:
        PKDebrisAwardChose::OpenWaiting();
        break;
    case PKResultClickBtn::FailGo1:
        SubbranchShopManagerListViewConroller::Instance().Open();
        break;
    case PKResultClickBtn::FailGo2:
        // Another try goes through all checks and pays again. The copy keeps the argument apart
        // from looks_, which Start assigns.
        Start(city_, std::vector(looks_));
        break;
    case PKResultClickBtn::Fail:
        break;
    }
}

} // namespace cafe

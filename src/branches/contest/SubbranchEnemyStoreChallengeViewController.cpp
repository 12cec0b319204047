/*
 * Leads from the pop of a rival's store into a contest and books what comes of it. A tap on the
 * button checks the team size, takes the stamina and opens the contest with two callbacks.
 * MBeatEnemy comes first, at the deciding moment, and saves the win; OnPKEnd comes when the
 * contest's screen is closed and shows the prizes or follows the player's choice after a loss.
 */
#include "branches/contest/SubbranchEnemyStoreChallengeViewController.h"

#include "branches/appointing/lists/SubbranchShopManagerInfoListViewController.h"
#include "branches/managers/SubbranchFindShopManagerViewController.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "branches/stamina/SubbranchAddPKHPViewController.h"
#include "goods/AwardHelper.h"
#include "services/analytics/MStatisticsHelper.h"
#include "ui/UIManager.h"

namespace cafe {

void SubbranchEnemyStoreChallengeViewController::Open(const SubbranchEnemyStoreChallengeViewModel& model) {
    // The model is captured by value, so it still holds if the screen is built after Open has
    // returned.
    Show(SubbranchScreenKind::Pop, Subbranch::ab_enemystore, [this, model] {
        Model = model;
        View->RefreshView(Model);
        View->Button().onClick.Add(this, &SubbranchEnemyStoreChallengeViewController::MOnClick);
    });
}

void SubbranchEnemyStoreChallengeViewController::MOnClick() {
    if (SubbranchPKViewController::Instance().IsPlaying()) {
        return;
    }
    // A manager is needed for each round: three rounds ask for three, and a contest without rounds
    // still asks for one.
    const std::size_t needed = std::max<std::size_t>(1, Model.branchPkCfg.RoundsType.size());
    if (SubbranchShopManagerUtility::User().mgrs.size() < needed) {
        UIManager::Refuse("UI_MessageNotEnoughShopManager");
        SubbranchFindShopManagerViewController::Instance().Open();
        Close();
        return;
    }
    // Paying comes after the other checks, so a refusal above costs no stamina.
    if (!SubbranchAddPKHPViewController::Instance().Pay(Model.hpPrice)) {
        return;
    }
    MStatisticsHelper::TD_Event("分店挑战", "分店类型", "挑战了一次普通分店");
    SubbranchPKViewController::Instance().Open(SubbranchPKViewModel::AgainstRival(Model.city, Model.enemyStoreIndex),
                                               {this, &SubbranchEnemyStoreChallengeViewController::MBeatEnemy},
                                               {this, &SubbranchEnemyStoreChallengeViewController::OnPKEnd});
    Close();
}

void SubbranchEnemyStoreChallengeViewController::OnPKEnd(PKResultClickBtn how) {
    Close(); // which it couldn't when it was still popping up
    switch (how) {
    case PKResultClickBtn::Succ:
        ShowWin();
        break;
    case PKResultClickBtn::FailGo1:
        SubbranchShopManagerInfoListViewController::Instance().Open();
        break;
    case PKResultClickBtn::FailGo2:
        // Another try goes through the same checks and pays again. The contest controller has
        // dropped its end callback by now, so IsPlaying doesn't stop it.
        MOnClick();
        break;
    case PKResultClickBtn::Fail:
        break;
    }
}

void SubbranchEnemyStoreChallengeViewController::MBeatEnemy() {
    SubbranchUserData_City* const own = Subbranch::GetCityUserData(Model.city);
    if (own == nullptr) {
        return;
    }
    const auto index = static_cast<std::size_t>(Model.enemyStoreIndex);
    if (own->beatEnemys.size() < index) {
        LLog::e("", Format("击败 {0} {1} ，但前一编号的分店尚未被击败", Subbranch::CityName(Model.city), index));
    }
    // With one entry and index 3, three are added, so that place 3 exists. The usual next store
    // has an index equal to the size and adds one.
    while (own->beatEnemys.size() <= index) { // a store is known by its place in the list
        own->AddBeatEnemys({});
    }
    own->beatEnemys[index].State = EnemyStoreState::NeedBuy;
    Subbranch::User().SaveData();
    // The goods are booked here, and what AddItems returns is kept until ShowWin calls it.
    showPrizes_ = AwardHelper::AddItems(Model.awards);
}

void SubbranchEnemyStoreChallengeViewController::ShowWin() {
    // Emptied before the call, so the same prizes can't be shown for a later contest.
    std::exchange(showPrizes_, {})();
    SubbranchEnemyStoreMapViewController::Instance().RefreshEnemyStore(Model.city, Model.enemyStoreIndex,
                                                                       EnemyStoreState::NeedBuy);
}

} // namespace cafe

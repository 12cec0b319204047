/*
 * Runs the offer of one store: fills the view, buys on a tap and passes the result on to the map.
 * City and index are remembered on opening, because both tap handlers work from them. After a
 * purchase the map is refreshed first, then come the tips for a completed city, and the offer
 * closes last.
 */
#include "branches/rivals/SubbranchBuyEnemyStoreViewController.h"

#include "branches/BranchWays.h"
#include "branches/map/SubbranchUnlockTipViews.h"
#include "branches/rivals/RivalStorePurchase.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "core/MAudioManager.h"
#include "ui/UIManager.h"

namespace cafe {

void SubbranchBuyEnemyStoreViewController::Open(int city, int enemyStoreIndex) {
    Show(SubbranchScreenKind::Pop, Subbranch::ab_enemystore, [this, city, enemyStoreIndex] {
        city_ = city;
        enemyStoreIndex_ = enemyStoreIndex;
        View->Button().onClick.Add(this, &SubbranchBuyEnemyStoreViewController::MOnClick);
        View->RefreshView(*Subbranch::GetEnemyStore(city, enemyStoreIndex),
                          {this, &SubbranchBuyEnemyStoreViewController::GoToMissingFloor});
    });
}

void SubbranchBuyEnemyStoreViewController::MOnClick() {
    // A refused purchase leaves the offer open and the map as it was.
    if (!RivalStorePurchase::MPurchase(city_, enemyStoreIndex_)) {
        return;
    }
    MAudioManager::Instance().PlaySound("SoundEffect_BuyBranch");
    auto& map = SubbranchEnemyStoreMapViewController::Instance();
    map.RefreshEnemyStore(city_, enemyStoreIndex_, EnemyStoreState::Buy);
    // After the last store there is no next row, and RefreshEnemyStore returns on null, so no
    // bounds check is needed here. In a city of 5, buying index 4 asks for index 5 and nothing
    // happens.
    map.RefreshEnemyStore(city_, enemyStoreIndex_ + 1, EnemyStoreState::NeedPK);
    map.RefreshTheCityEnemyTotalAward();
    // Asked only after MPurchase has set this store to Buy, so the one just bought counts too.
    if (Subbranch::GetIfBuyAllEnemy(city_)) {
        TellWhatTheCityOpens();
    }
    Close();
}

// The last rival is gone: the way to the next city is free, and the city's own house may be built.
void SubbranchBuyEnemyStoreViewController::TellWhatTheCityOpens() const {
    Callback<> atTheEnd;
    // With a next city its tip is opened as well; without one, the closing message is handed to
    // the storefront tip as a callback.
    if (Subbranch::GetCityConfig(city_ + 1) != nullptr) {
        SubbranchUnlockNewCityTipView::Open(city_ + 1);
    } else {
        atTheEnd = [] { UIManager::ShowMessageCenter("Msg_LastRival"); }; // nothing lies over it then
    }
    SubbranchUnlockNewStorefrontTipView::Open(Subbranch::GetCityConfig(city_)->SpecialStorefrontID, atTheEnd);
}

void SubbranchBuyEnemyStoreViewController::GoToMissingFloor() {
    // Worked out again at the tap, so a floor raised in the meantime leads nowhere. The result is
    // a copy and still holds after Close.
    if (const auto missing = RivalStorePurchase::MissingFloor(*Subbranch::GetEnemyStore(city_, enemyStoreIndex_))) {
        Close();
        BranchWays::ToFloor(missing->city, missing->floor);
    }
}

} // namespace cafe

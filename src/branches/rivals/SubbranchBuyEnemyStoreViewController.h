#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/rivals/SubbranchBuyEnemyStoreView.h"

namespace cafe {

// Sells a beaten rival's store. Then the next one can be challenged.
class SubbranchBuyEnemyStoreViewController final
    : public SubbranchScreen<SubbranchBuyEnemyStoreViewController, SubbranchBuyEnemyStoreView> {
public:
    void Open(int city, int enemyStoreIndex);

private:
    friend class Singleton<SubbranchBuyEnemyStoreViewController>;
    SubbranchBuyEnemyStoreViewController() = default;

    void MOnClick();
    void TellWhatTheCityOpens() const;
    void GoToMissingFloor();

    int city_ = 0, enemyStoreIndex_ = 0;
};

} // namespace cafe

#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/appointing/SubbranchPlacingShopManagerView.h"
#include "branches/appointing/lists/SubbranchShopManagerView.h"

namespace cafe {

// Somebody runs the floor already: the player may replace him, lift him to his next level, or let him go.
class SubbranchPlacingShopManagerViewController final
    : public SubbranchScreen<SubbranchPlacingShopManagerViewController, SubbranchPlacingShopManagerView> {
public:
    // `mode` is who runs the floor: `SubbranchShopManagerUtility::GetUsing(city, floor)`.
    void Open(const SubbranchPlacingShopManagerUserDataArgs& mode, Callback<> onChange);

private:
    void Replace();
    void Compare(const SubbranchShopManagerViewModel& next);
    void LevelUp();
    void Dismiss();

    SubbranchPlacingShopManagerUserDataArgs placing_;
    Callback<> m_OnChange;
};

} // namespace cafe

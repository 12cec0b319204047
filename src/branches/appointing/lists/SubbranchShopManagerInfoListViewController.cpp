/*
 * Opens the manager list on its first page, then runs the caller's callback once that page has
 * been filled.
 */
#include "branches/appointing/lists/SubbranchShopManagerInfoListViewController.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(FuncButton_Subbranch_ShopManager);

void SubbranchShopManagerInfoListViewController::Open(Callback<> call) {
    Show(SubbranchScreenKind::Pop, Subbranch::ab_global, [this, call = std::move(call)] {
        View->TurnToggle(0);
        call();
    });
}

} // namespace cafe

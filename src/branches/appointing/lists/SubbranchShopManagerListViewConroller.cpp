/*
 * Opens the list of all managers and fills it as soon as its view is there.
 */
#include "branches/appointing/lists/SubbranchShopManagerListViewConroller.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchShopManagerListView);

void SubbranchShopManagerListViewConroller::Open() {
    Show(SubbranchScreenKind::Pop, Subbranch::ab_global, [this] { View->RefreshView(); });
}

} // namespace cafe

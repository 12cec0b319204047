#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/appointing/lists/SubbranchShopManagerScrollView.h"

namespace cafe {

// All managers there are.
class SubbranchShopManagerListView final : public GameBase {
public:
    void RefreshView() { m_ScrollView->ShowAll(); }

private:
    Ref<SubbranchShopManagerScrollView> m_ScrollView;

    FIELDS(SubbranchShopManagerListView, GameBase, m_ScrollView)
};

// Shows all managers to who has lost a contest for a contract, and needs better ones.
class SubbranchShopManagerListViewConroller final
    : public SubbranchScreen<SubbranchShopManagerListViewConroller, SubbranchShopManagerListView> {
public:
    void Open();
};

} // namespace cafe

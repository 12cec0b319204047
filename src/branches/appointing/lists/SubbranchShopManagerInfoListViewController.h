#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/appointing/lists/SubbranchShopManagerInfoListView.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// The player's managers, and what he has of others' contracts.
class SubbranchShopManagerInfoListViewController final
    : public SubbranchScreen<SubbranchShopManagerInfoListViewController, SubbranchShopManagerInfoListView> {
public:
    void Open(Callback<> call = {}); // `call` runs when it is there
};

// The button that opens the list, on the screen of a flagship store.
class FuncButton_Subbranch_ShopManager final : public FuncButton<FuncButton_Subbranch_ShopManager> {
public:
    static void Click(Callback<> call) { SubbranchShopManagerInfoListViewController::Instance().Open(std::move(call)); }

private:
    void OnClickButton() override { Click({}); }

    FIELDS(FuncButton_Subbranch_ShopManager, BaseFuncButton)
};

} // namespace cafe

#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/managers/SubbranchFindShopManagerView.h"
#include "branches/managers/SubbranchFindShopManagerViewModel.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// Recruits shop managers: so often a day by advertisement, the first ones free and the others for a film. After some of
// them the boss asks in person, and finds somebody better.
class SubbranchFindShopManagerViewController final
    : public SubbranchScreen<SubbranchFindShopManagerViewController, SubbranchFindShopManagerView> {
public:
    void Open(Callback<> call = {}); // which hears when the screen is there

private:
    using Model = SubbranchFindShopManagerViewModel;

    void ClickNormal();
    void OnFilmWatched();
    void MClaimGoods();
    void ClickSpecial();
    void Claim(const std::vector<ShopManagerDebrisCfg>& pool);
};

// On the screen of a flagship store: to the recruiting.
class FuncButton_Subbranch_FindShopManager final : public FuncButton<FuncButton_Subbranch_FindShopManager> {
private:
    void OnClickButton() override { SubbranchFindShopManagerViewController::Instance().Open(); }

    FIELDS(FuncButton_Subbranch_FindShopManager, BaseFuncButton)
};

} // namespace cafe

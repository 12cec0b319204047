/*
 * Opens the panel of a floor's manager and leads on to replacing, levelling up or dismissing him.
 * The view is made anew each time, so its buttons are wired in the step that runs when it is
 * ready. A replacement goes from the picker through Compare to the swap screen. placing_ and
 * m_OnChange outlive the closed panel and carry the floor and the caller's callback through these
 * steps.
 */
#include "branches/appointing/SubbranchPlacingShopManagerViewController.h"

#include "branches/appointing/ShopManagerPlaces.h"
#include "branches/appointing/SubbranchShopManagerLevelUpViewController.h"
#include "branches/appointing/SubbranchShopManagerSelectListViewController.h"
#include "branches/appointing/SubbranchSwapShopManagerViewController.h"
#include "config/LanguageManager.h"
#include "ui/UIManager.h"

namespace cafe {

using ExtendMethods::ToLanguage;
using Picker = SubbranchShopManagerSelectListViewController;

void SubbranchPlacingShopManagerViewController::Open(const SubbranchPlacingShopManagerUserDataArgs& mode,
                                                     Callback<> onChange) {
    // Copies mode and onChange, since the screen may be ready long after this call. Show ignores a
    // request while a panel is open or loading, so the members keep belonging to the panel on the
    // screen.
    Show(SubbranchScreenKind::StackPop, Subbranch::ab_global, [=, this] {
        placing_ = mode;
        m_OnChange = onChange;
        View->RefreshView(mode);
        View->ReplaceButton().onClick.Add(this, &SubbranchPlacingShopManagerViewController::Replace);
        View->LevelUpButton().onClick.Add(this, &SubbranchPlacingShopManagerViewController::LevelUp);
        View->DismissButton().onClick.Add(this, &SubbranchPlacingShopManagerViewController::Dismiss);
    });
}

void SubbranchPlacingShopManagerViewController::Replace() {
    Close();
    const int city = Subbranch::CityOf(placing_.city);
    const StorefrontCfg* const kind =
        Subbranch::GetStorefonrtConfig(ShopManagerPlaces::GetStorefrontID(city, placing_.floor));
    Picker::Instance().Open(
        {ToLanguage("更换店长"), kind != nullptr ? ToLanguage(kind->NameID) : "", city, placing_.floor},
        {this, &SubbranchPlacingShopManagerViewController::Compare});
}

void SubbranchPlacingShopManagerViewController::Compare(const SubbranchShopManagerViewModel& next) {
    // Turns down whoever runs a floor already, the present manager of this one included, and
    // leaves the picker open for another choice.
    if (const auto* const placing = SubbranchShopManagerUtility::GetUsing(next.characterID)) {
        UIManager::Refuse(ShopManagerPlaces::GetWorkingText(*placing));
        return;
    }
    SubbranchSwapShopManagerViewController::Instance().Open(Subbranch::CityOf(placing_.city), placing_.floor,
                                                            next.characterID, {this, [this] {
                                                                                   // The picker isn't closed for the swap, so its list
                                                                                   // is brought up to date before the opener hears of
                                                                                   // the change.
                                                                                   Picker::Instance().RefreshView();
                                                                                   m_OnChange();
                                                                               }});
}

void SubbranchPlacingShopManagerViewController::LevelUp() {
    Close();
    SubbranchShopManagerLevelUpViewController::Instance().Open(placing_.id, m_OnChange);
}

void SubbranchPlacingShopManagerViewController::Dismiss() {
    // On failure the panel stays open and the opener is not called, as nothing has changed.
    if (!ShopManagerPlaces::Dismiss(placing_.id)) {
        LLog::e("分店", Format("卸任 {} 失败", placing_.id));
        return;
    }
    UIManager::ShowMessageCenter("卸任成功");
    Close();
    m_OnChange();
}

} // namespace cafe

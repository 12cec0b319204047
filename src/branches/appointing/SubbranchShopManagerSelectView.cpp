/*
 * Shows one manager who might get the given floor, with his profile as it would be in that floor's
 * store. Either the appoint button or the text about his present work is visible, depending on
 * whether GetUsing finds a place for him.
 */
#include "branches/appointing/SubbranchShopManagerSelectView.h"

#include "branches/appointing/ShopManagerPlaces.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchShopManagerSelectView);

void SubbranchShopManagerSelectView::RefreshView(std::string_view id, int city, int floorIndex) {
    const std::string storefront = ShopManagerPlaces::GetStorefrontID(city, floorIndex);
    profile_->SetManager(id, storefront, SubbranchShopManagerUtility::IsMadeFor(id, storefront));
    // Null means that he has no floor yet and may be appointed.
    const auto* const placing = SubbranchShopManagerUtility::GetUsing(id);
    m_Button->GetNode().SetActive(placing == nullptr);
    m_Button->SetNormalText("UI_TitleSetManager");
    m_Tran_Working->SetActive(placing != nullptr);
    if (placing != nullptr) {
        m_Txt_Working->SetText(ShopManagerPlaces::GetWorkingText(*placing));
    }
}

} // namespace cafe

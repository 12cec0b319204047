/*
 * Shows a placed manager in the room he runs and labels two of the buttons, turning the city's
 * name in the placing into its number to find the floor's storefront.
 */
#include "branches/appointing/SubbranchPlacingShopManagerView.h"

#include "branches/Subbranch.h"
#include "branches/appointing/ShopManagerPlaces.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchPlacingShopManagerView);

void SubbranchPlacingShopManagerView::RefreshView(const SubbranchPlacingShopManagerUserDataArgs& placing) {
    profile_->SetManager(placing.id,
                         ShopManagerPlaces::GetStorefrontID(Subbranch::CityOf(placing.city), placing.floor));
    m_Button->SetNormalText("更换");
    m_Button2->SetNormalText("升级");
}

} // namespace cafe

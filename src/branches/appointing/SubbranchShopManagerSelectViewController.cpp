/*
 * Shows a manager for a given floor and appoints him when the button is clicked. Open keeps the
 * manager, city and floor that Appoint later uses.
 */
#include "branches/appointing/SubbranchShopManagerSelectViewController.h"

#include "branches/appointing/ShopManagerPlaces.h"
#include "core/MAudioManager.h"
#include "ui/UIManager.h"

namespace cafe {

void SubbranchShopManagerSelectViewController::Open(const std::string& id, int city, int floorIndex,
                                                    Callback<> onSelect) {
    Show(SubbranchScreenKind::StackPop, Subbranch::ab_global, [=, this] {
        characterID_ = id;
        city_ = city;
        floorIndex_ = floorIndex;
        m_OnSelect = onSelect;
        View->RefreshView(id, city, floorIndex);
        View->AppointButton().onClick.Add(this, &SubbranchShopManagerSelectViewController::Appoint);
    });
}

void SubbranchShopManagerSelectViewController::Appoint() {
    // The button is hidden for a manager at work, but he is checked again at the click; if he has
    // a place, the panel stays open.
    if (const auto* const placing = SubbranchShopManagerUtility::GetUsing(characterID_)) {
        UIManager::Refuse(ShopManagerPlaces::GetWorkingText(*placing));
        return;
    }
    if (ShopManagerPlaces::Appoint(characterID_, city_, floorIndex_)) {
        MAudioManager::Instance().PlaySound("SoundEffect_GetManager");
        m_OnSelect();
    }
    // Closes whether or not the appointment went through; on success the caller has been told
    // before.
    Close();
}

} // namespace cafe

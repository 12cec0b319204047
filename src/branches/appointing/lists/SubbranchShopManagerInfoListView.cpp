/*
 * Switches between the page of managers and the page of contract pieces. Both the tabs and outside
 * callers go through TurnToggle, which shows one page, hides the other and loads both lists
 * afresh.
 */
#include "branches/appointing/lists/SubbranchShopManagerInfoListView.h"

#include "engine/templates/ComponentType.h"
#include "goods/bag/InBagItemUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubbranchShopManagerInfoListView);

void SubbranchShopManagerInfoListView::Created() {
    GameBase::Created();
    const auto listen = [this](engine::Toggle& tab, int index) {
        tab.onChanged.Add(this, [this, index](bool isOn) {
            // The tab that is switched off reports a change too; acting on it would bring back the
            // page being left.
            if (isOn) {
                TurnToggle(index);
            }
        });
    };
    listen(*m_Page1, 0);
    listen(*m_Page2, 1);
}

void SubbranchShopManagerInfoListView::RefreshView() {
    m_ShopManagerSV->ShowAll();
    m_ShopManagerDebrisSV->UpdateData(MGetDefaultAwardModels());
}

void SubbranchShopManagerInfoListView::TurnToggle(int index) {
    (index == 0 ? m_Page1 : m_Page2)->SetOn(true);
    m_ShopManagerSV->GetNode().SetActive(index == 0);
    m_ShopManagerDebrisSV->GetNode().SetActive(index == 1);
    RefreshView(); // a level may have taken some of them
}

std::vector<DefaultAward> SubbranchShopManagerInfoListView::MGetDefaultAwardModels() {
    std::vector<DefaultAward> pieces;
    for (const auto& [id, item] : GameDataManager::Record<InBagItemUserData>().Items) {
        // An entry may remain in the bag with a count of 0, and it is left out: of pieces with
        // counts 0, 1 and 4, two are listed.
        if (item.Count >= 1 && IsShopMgrDebris(id)) {
            pieces.emplace_back(id, item.Count);
        }
    }
    return pieces;
}

} // namespace cafe

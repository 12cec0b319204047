#pragma once

#include "branches/appointing/lists/SubbranchShopManagerDebrisScrollView.h"
#include "branches/appointing/lists/SubbranchShopManagerScrollView.h"
#include "engine/ui/Toggle.h"

namespace cafe {

// Two pages: the managers, and the pieces of contracts in the bag.
class SubbranchShopManagerInfoListView final : public GameBase {
public:
    void TurnToggle(int index);
    void RefreshView();
    engine::Node* FirstCard() const { return m_ShopManagerSV->FirstCard(); }

    void Created() override;

    // All pieces of contracts that lie in the bag.
    static std::vector<DefaultAward> MGetDefaultAwardModels();

private:
    Ref<SubbranchShopManagerScrollView> m_ShopManagerSV;
    Ref<SubbranchShopManagerDebrisScrollView> m_ShopManagerDebrisSV;
    Ref<engine::Toggle> m_Page1, m_Page2;

    FIELDS(SubbranchShopManagerInfoListView, GameBase, m_ShopManagerSV, m_ShopManagerDebrisSV, m_Page1, m_Page2)
};

} // namespace cafe

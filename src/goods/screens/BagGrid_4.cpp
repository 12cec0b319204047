/*
 * Shows goods in a recycled list, with empty entries added up to the number of places.
 */
#include "goods/screens/BagGrid_4.h"

#include "engine/templates/ComponentType.h"
#include "goods/bag/InBagItemUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(BagGrid_4);

void BagGrid_4::Validate() {
    GameBase::Validate();
    if (!ScrollView) {
        ScrollView = GetNode().Get<engine::RecyclingList>();
    }
}

void BagGrid_4::SetData(ScrollViewDatas goods, int capacity) {
    Goods = std::move(goods);
    const int places = capacity == -1 ? GameDataManager::Record<InBagItemUserData>().Capacity : capacity;
    // This adds places but doesn't cut goods: 10 goods with 16 places give 16 cells, 20 goods stay
    // 20.
    if (std::cmp_less(Goods.size(), places)) {
        Goods.resize(static_cast<std::size_t>(places));
    }
    ScrollView->Bind(this, &BagGrid_4::OnItemUpdated);
    ScrollView->SetCount(static_cast<int>(Goods.size()));
}

} // namespace cafe

/*
 * Shows awards in a recycling list that asks FillCell for the content of a cell by its index.
 */
#include "branches/appointing/lists/SubbranchShopManagerDebrisScrollView.h"

#include "engine/templates/ComponentType.h"
#include "goods/screens/GoodsItems.h"

namespace cafe {

COMPONENT(SubbranchShopManagerDebrisScrollView);

void SubbranchShopManagerDebrisScrollView::UpdateData(std::vector<DefaultAward> awards) {
    // awards_ has to be replaced before SetCount, because FillCell reads from it and at() throws
    // for an index beyond its end.
    awards_ = std::move(awards);
    nothing_->SetActive(awards_.empty());
    list_->Bind(this, &SubbranchShopManagerDebrisScrollView::FillCell);
    list_->SetCount(static_cast<int>(awards_.size()));
}

void SubbranchShopManagerDebrisScrollView::FillCell(int index, engine::Node& cell) {
    cell.Get<GoodsItems>()->SetGoods(awards_.at(static_cast<std::size_t>(index)));
}

} // namespace cafe

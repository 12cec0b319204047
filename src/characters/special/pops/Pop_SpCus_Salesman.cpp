/*
 * Shows the goods on offer and gives them out once; with none set, closing after a film gives
 * nothing.
 */
#include "characters/special/pops/Pop_SpCus_Salesman.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Pop_SpCus_Salesman);

void Pop_SpCus_Salesman::SetAwards(std::vector<DefaultGoods> goods) {
    m_GoodsItems->SetGoods(goods);
    getAwards_.emplace(std::move(goods));
}

void Pop_SpCus_Salesman::ClaimGoods() {
    if (auto awards = std::exchange(getAwards_, std::nullopt)) {
        awards->ClaimAwards();
    }
}

} // namespace cafe

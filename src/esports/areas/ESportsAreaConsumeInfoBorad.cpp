/*
 * Shows the goods that a rebuild of the area costs, and hides the block when there are none. The
 * list comes from the state being left, not from the one it leads to, and SetAreaType has to run
 * before UpdateItem.
 */
#include "esports/areas/ESportsAreaConsumeInfoBorad.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsFactory.h"

namespace cafe {

COMPONENT(ESportsAreaConsumeInfoBorad);

void ESportsAreaConsumeInfoBorad::UpdateItem() {
    const std::vector<DefaultConsume> goods = m_DataGroup.GetWillChangeState()
                                                  ? GoodsFactory::Convert(m_DataGroup._Config->stateconsume())
                                                  : std::vector<DefaultConsume>();
    _VisibleNode->SetActive(!goods.empty());
    _GoodsItemsGroup->SetGoods(goods);
}

} // namespace cafe

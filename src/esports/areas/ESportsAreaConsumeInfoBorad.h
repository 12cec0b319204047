#pragma once

#include "core/GameBase.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "goods/screens/GoodsItems.h"

namespace cafe {

// The goods that it costs, beside the coins, to rebuild the area.
class ESportsAreaConsumeInfoBorad final : public GameBase, public IESportsArea {
public:
    void SetAreaType(ESportsAreaTypeEnum areaType) override { m_DataGroup = ESportsAreaDataGroup(areaType); }
    void UpdateItem();

private:
    Ref<engine::Node> _VisibleNode;
    Ref<GoodsItemsGroup> _GoodsItemsGroup;
    ESportsAreaDataGroup m_DataGroup;

    FIELDS(ESportsAreaConsumeInfoBorad, GameBase, _VisibleNode, _GoodsItemsGroup)
};

} // namespace cafe

#pragma once

#include "engine/text/Text.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/screens/GoodsItems.h"

namespace cafe {

// What the next match brings. A step that was won before pays a draw, as practice does.
class ESportsInMatch_AwardsArea final : public GameBase {
public:
    void SetData(const ESportsMatchDataGroup& series);

private:
    Ref<engine::Node> m_NormalObj, m_PassObj; // one of them is shown
    Ref<engine::Text> _AwardsTopic, m_PassAwrdsTopic;
    Ref<GoodsItemsGroup> _ItemsGroup, m_PassItemsGroup;

    FIELDS(ESportsInMatch_AwardsArea, GameBase, m_NormalObj, m_PassObj, _AwardsTopic, m_PassAwrdsTopic, _ItemsGroup,
           m_PassItemsGroup)
};

} // namespace cafe

#pragma once

#include "goods/screens/GoodsItems.h"

namespace cafe {

// What a season brings from one rank on. It is grey for those who didn't get so far.
class MOBASeasonBonsuRectView final : public GameBase {
public:
    void SetView(std::string_view topic, const std::vector<DefaultGoods>& goods, bool canClaim);

private:
    static void MSetGoods(GoodsItems_Award& widget, const std::vector<DefaultGoods>& goods, std::size_t index);

    Ref<engine::Text> m_Topic;
    Ref<GoodsItems_Award> m_Goods1, m_Goods2, m_Goods3, m_Goods4;
    Ref<engine::Node> m_Mask;

    FIELDS(MOBASeasonBonsuRectView, GameBase, m_Topic, m_Goods1, m_Goods2, m_Goods3, m_Goods4, m_Mask)
};

} // namespace cafe

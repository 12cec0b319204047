/*
 * Fills one row of the season's bonus list: its topic, its goods and the mask over what can't be
 * claimed.
 */
#include "moba/ladder/MOBASeasonBonsuRectView.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBASeasonBonsuRectView);

void MOBASeasonBonsuRectView::SetView(std::string_view topic, const std::vector<DefaultGoods>& goods, bool canClaim) {
    m_Topic->SetText(topic);
    MSetGoods(*m_Goods1, goods, 0);
    MSetGoods(*m_Goods2, goods, 1);
    MSetGoods(*m_Goods3, goods, 2);
    MSetGoods(*m_Goods4, goods, 3);
    m_Mask->SetActive(!canClaim);
}

void MOBASeasonBonsuRectView::MSetGoods(GoodsItems_Award& widget, const std::vector<DefaultGoods>& goods,
                                        std::size_t index) {
    // Set both ways, since a row may be filled again: two goods hide the third and fourth widget,
    // and four bring them back.
    widget.GetNode().SetActive(index < goods.size());
    if (index < goods.size()) {
        widget.SetGoods(goods[index]);
    }
}

} // namespace cafe

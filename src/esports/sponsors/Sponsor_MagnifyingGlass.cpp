/*
 * Opens a grid with all the goods that sponsors of the configured kind may bring, when its button
 * is tapped.
 */
#include "esports/sponsors/Sponsor_MagnifyingGlass.h"

#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "esports/sponsors/SponsorDraw.h"
#include "goods/screens/ItemsGrids.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(Sponsor_MagnifyingGlass);

void Sponsor_MagnifyingGlass::Created() {
    GameBase::Created();
    _Button->onClick.Add(this, &Sponsor_MagnifyingGlass::OnClick);
}

void Sponsor_MagnifyingGlass::OnClick() {
    constexpr int kPlaces = 24;
    if (_SponsorType == ESportsSponsorType::None) {
        // It logs and still goes on: the grid opens, and would list only rows whose kind bears the
        // name None.
        LLog::e("赞助", "未配置点击放大镜后需要显示的奖励类型 " + GetNode().Path());
    }
    auto* const pop = StackPopManager::Instance().Open<StackPop_ItemsGrid_4>(StackPopEnum::StackPop_ItemsGrid_4);
    if (pop != nullptr) {
        // Gathered only when the grid did open.
        const std::vector<DefaultGoods> goods = SponsorDraw::GetAllGoods(_SponsorType);
        pop->SetData("UI_PopESporstSponsor_AwardsGrid_Topc", ScrollViewDatas(goods.begin(), goods.end()), kPlaces);
    }
}

} // namespace cafe

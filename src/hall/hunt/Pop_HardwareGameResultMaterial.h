#pragma once

#include "engine/draw/Image.h"
#include "goods/Goods.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// One material that was found, and how many chips it is worth.
class HardwareGameResultMaterial_Item final : public GameBase {
public:
    void SetGoods(const DefaultGoods& goods);

private:
    Ref<engine::Image> m_MaterialIconImg;
    Ref<engine::Text> m_MaterialCountText;

    FIELDS(HardwareGameResultMaterial_Item, GameBase, m_MaterialIconImg, m_MaterialCountText)
};

// The materials that the hunt has brought. They become chips when it closes, twice as many after a film.
class Pop_HardwareGameResultMaterial final : public PopBase {
public:
    void Created() override;
    void Shown() override;

private:
    void Opened() override;
    void Closed() override;
    void Watch();
    void Double(std::int64_t chips);

    Ref<engine::Node> m_GoodsItemParent;
    Ref<CustomImageText> m_TotalAwardsCount;
    Ref<PreinstallButton> m_AdsButton;

    std::int64_t totalMaterialCount_ = 0;
    bool watchingAdsFlag_ = false;

    FIELDS(Pop_HardwareGameResultMaterial, PopBase, m_GoodsItemParent, m_TotalAwardsCount, m_AdsButton)
};

} // namespace cafe

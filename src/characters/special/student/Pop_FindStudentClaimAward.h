#pragma once

#include "goods/screens/GoodsItems.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// The head teacher's thanks. Whoever has found the pupil has them already; a film brings them once more.
class Pop_FindStudentClaimAward final : public PopBase {
public:
    void GiveAwards(std::vector<DefaultGoods> goods);

    void Created() override;

private:
    void Opened() override;
    void Closed() override;
    void OnReward();

    Ref<GoodsItemsGroup> m_GoodsGroup;
    Ref<UIButton> m_Button;
    Ref<PreinstallButton> m_ButtonAds;

    std::vector<DefaultGoods> goods_;
    bool adsFlag_ = false;

    FIELDS(Pop_FindStudentClaimAward, PopBase, m_GoodsGroup, m_Button, m_ButtonAds)
};

} // namespace cafe

#pragma once

#include "goods/screens/GoodsItems.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// The head teacher's thanks. They are given however this is closed; after a film twice.
class Pop_FindStudentClaimAward final : public PopBase {
public:
    void SetAwards(std::vector<DefaultGoods> goods);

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

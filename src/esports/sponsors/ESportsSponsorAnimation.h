#pragma once

#include "core/GameBase.h"
#include "core/kinds/ESportsSponsorType.h"
#include "engine/anim/Animator.h"
#include "engine/time/Routine.h"
#include "goods/screens/GoodsItems.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

struct ESportsSponsorAnimationPlayInfo {
    ESportsSponsorType sponsorType = ESportsSponsorType::None;
    Callback<> callBack; // when the player has seen enough
};

// A sponsor's visit, over all else: he makes an entrance, and shows what he brings. A tap ends it at any time.
class ESportsSponsorAnimation final : public GameBase {
public:
    void PlaySponsorAnim(ESportsSponsorAnimationPlayInfo playInfo, const std::vector<DefaultGoods>& goods);
    void ToggleVisible(bool isVisible) { GetNode().SetActive(isVisible); }

    void Created() override;

private:
    engine::Routine ComeIn();
    void OnClickClose();

    Ref<engine::Animator> _MainAnimator;
    Ref<UIButton> _CloseSponsorClickRange;
    Ref<GoodsItemsGroup> _GoodsItems;
    ESportsSponsorAnimationPlayInfo _Info;

    FIELDS(ESportsSponsorAnimation, GameBase, _MainAnimator, _CloseSponsorClickRange, _GoodsItems)
};

} // namespace cafe

#pragma once

#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "goods/screens/GoodsItems.h"

namespace cafe {

// The end of a series: the player lifts the trophy himself, and finds what it brings.
class MOBATrophyResult final : public GameBase {
public:
    void SetAnim(const engine::Picture* trophyIcon, const std::vector<DefaultGoods>& goods);
    // `onComplete` hears false when he has seen it all and taps.
    void PlayAnim(Callback<bool> onComplete);
    void FinishPlay();

    void Shown() override;
    void Hidden() override;

private:
    void OnPress(bool isDown);
    void OnDrag(Vec2 way);

    static constexpr float kLift = 330; // pixels, from the pedestal into the light: as the controller has it

    Ref<engine::Animator> m_TrophyAnimator; // what can be seen
    Ref<engine::Image> m_TrophyIcon;
    Ref<GoodsItemsGroup> m_Goods;
    bool m_IsAnimStart = false;
    Callback<bool> onComplete_;

    FIELDS(MOBATrophyResult, GameBase, m_TrophyAnimator, m_TrophyIcon, m_Goods)
};

} // namespace cafe

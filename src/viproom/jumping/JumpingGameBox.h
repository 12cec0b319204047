#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "viproom/jumping/JumpingGameModel.h"

namespace cafe {

// A monitor that a fist pushes in. It lights up when somebody lands on it.
class JumpingGameBox final : public GameBase {
public:
    // `outside`: how much further a window reaches than a phone, on each side.
    void Init(JumpingGameModel::Box& box, float outside);

private:
    void SlideTo(float x, bool boxIsLeft);
    void SetFix(bool boxIsLeft); // the fist withdraws
    void OnLanding(bool isCrit);

    Ref<engine::Node> m_PullRod, m_CoinParent;
    Ref<engine::Image> m_Case;
    Ref<engine::Animator> m_PC, coins_;
    float outside_ = 0;

    FIELDS(JumpingGameBox, GameBase, m_PullRod, m_CoinParent, m_Case, m_PC)
};

} // namespace cafe

#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// The flyer. His place is the lower left corner of his picture.
class FlyingGamePlayer final : public GameBase {
public:
    void Show(float height, float speed); // his nose points to where he goes
    void Flyup();
    void FlyOn(); // out of sight, after the last gap
    void Die();

private:
    Ref<engine::Animator> m_Animator;

    FIELDS(FlyingGamePlayer, GameBase, m_Animator)
};

} // namespace cafe

#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// The one who jumps. His place is where his feet are.
class JumpingGamePlayer final : public GameBase {
public:
    void Created() override;

private:
    void ShowHeight();
    void ShowAction();

    Ref<engine::Animator> m_Animator;
    bool isJumping_ = false;

    FIELDS(JumpingGamePlayer, GameBase, m_Animator)
};

} // namespace cafe

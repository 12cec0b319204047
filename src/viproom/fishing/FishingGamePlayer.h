#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "viproom/fishing/FishingGameModel.h"

namespace cafe {

// The fisher with his rod and what hangs on it.
class FishingGamePlayer final : public GameBase {
public:
    void PlayAnim(FishingGameModel::FishingActionState state);
    // The fish on the line, free to move.
    engine::Node& GetGotFishCopy() const;

private:
    Ref<engine::Image> m_GotFish;
    Ref<engine::Animator> m_Animator;

    FIELDS(FishingGamePlayer, GameBase, m_GotFish, m_Animator)
};

} // namespace cafe

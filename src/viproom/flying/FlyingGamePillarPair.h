#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "viproom/flying/FlyingGameModel.h"

namespace cafe {

// Two pillars, and perhaps a coin between them. After some pairs the next colour begins: so far he has come.
class FlyingGamePillarPair final : public GameBase {
public:
    void Init(FlyingGameModel::PillarPairInfo& pair); // which it listens to

private:
    void CreateCoins(float height);
    void PickCoin();

    Ref<engine::Node> m_TopPillar, m_BottomPillar;
    std::vector<Ref<engine::Image>> m_Bodies, m_Caps;
    Ref<engine::Node> m_CoinParent, m_Flag;
    Ref<engine::Animator> coins_;

    FIELDS(FlyingGamePillarPair, GameBase, m_TopPillar, m_BottomPillar, m_Bodies, m_Caps, m_CoinParent, m_Flag)
};

} // namespace cafe

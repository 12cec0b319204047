/*
 * Flies in a straight line to the player and, on arrival, plays his death and destroys itself.
 */
#include "viproom/archer/ArcherGameEnemyGun.h"

#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ArcherGameEnemyGun);

void ArcherGameEnemyGun::FlyAt(ArcherGamePlayer& player) {
    MAudioManager::Instance().PlaySound("SoundEffect_ArcherGame_Slipper");
    const Vec2 from = GetNode().WorldPosition(), to = player.Place() + m_MoveOffset;
    // Distance by speed gives the seconds: 6 units at a speed of 3 take 2. The target is fixed at
    // the throw.
    engine::MoveWorldTo(this, to, (to - from).Length() / m_Speed)
        .Eased(engine::Ease::Linear)
        .OnDone(&player, [this, &player] {
            player.PlayDead();
            GetNode().Destroy();
        });
}

} // namespace cafe

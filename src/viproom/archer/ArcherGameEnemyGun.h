#pragma once

#include "viproom/archer/ArcherGamePlayer.h"

namespace cafe {

// What an enemy throws back at an archer who has missed him.
class ArcherGameEnemyGun final : public GameBase {
public:
    void FlyAt(ArcherGamePlayer& player);

private:
    float m_Speed = 1; // units of the world a second
    Vec2 m_MoveOffset; // from his feet to where it hits him, in the world

    FIELDS(ArcherGameEnemyGun, GameBase, m_Speed, m_MoveOffset)
};

} // namespace cafe

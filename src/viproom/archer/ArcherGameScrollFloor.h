#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// Carries the tower and everybody in it, and goes down as the archer climbs. The city behind it sinks along.
class ArcherGameScrollFloor final : public GameBase {
public:
    void ScrollDown(float height, float partOfWay); // a height in the world; how far up he is then, from 0 to 1

private:
    void ShowWorld(float partOfWay);

    Ref<engine::Animator> m_World;
    float partOfWay_ = 0;

    FIELDS(ArcherGameScrollFloor, GameBase, m_World)
};

} // namespace cafe

/*
 * Shifts the way left by the distance flown and moves two sky layers along: at 1000 they stand at
 * 0.1 and 0.15.
 */
#include "viproom/flying/FlyingGameMap.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(FlyingGameMap);

void FlyingGameMap::ScrollMap(float posFromStart) {
    const float part = posFromStart * 0.0001F;
    GetNode().SetAnchored({-posFromStart, 0});
    m_Parallax->Play("FlyingGame_Parallax1", 0, part);
    m_Parallax->Play("FlyingGame_Parallax2", "Parallax2", 1.5F * part);
}

} // namespace cafe

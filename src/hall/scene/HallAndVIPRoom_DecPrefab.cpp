/*
 * Moves the hall's award node to this template's own point when it starts, so that the award
 * follows a new picture; templates without the point leave it alone.
 */
#include "hall/scene/HallAndVIPRoom_DecPrefab.h"

#include "engine/templates/ComponentType.h"
#include "hall/scene/HallSceneNode.h"

namespace cafe {

COMPONENT(HallAndVIPRoom_DecPrefab);

void HallAndVIPRoom_DecPrefab::Started() {
    GameBase::Started();
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    if (hall != nullptr && hall->PlaceAward() != nullptr && m_PlaceAwardPoint) {
        hall->PlaceAward()->SetWorldPosition(m_PlaceAwardPoint->WorldPosition());
    }
}

} // namespace cafe

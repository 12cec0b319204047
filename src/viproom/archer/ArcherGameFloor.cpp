/*
 * Builds a floor from a randomly picked layout and reads the stops and ladder ends from named
 * points in it, so each layout must contain all six.
 */
#include "viproom/archer/ArcherGameFloor.h"

#include "core/ExtendLists.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"

namespace cafe {

COMPONENT(ArcherGameFloor);

void ArcherGameFloor::Created() {
    layout_ = AssetBundleManager::Instance().MakeNode("archergame", ExtendMethods::GetRandElement(m_Preinstall),
                                                      m_PreinstallParent.Get());
    layout_->SetActive(true);
}

Vec2 ArcherGameFloor::At(std::string_view point) const {
    return layout_->Find(point)->WorldPosition();
}

std::vector<Vec2> ArcherGameFloor::WayUp(int ladder, const ArcherGameFloor& nextFloor) const {
    // Ladder 3 is the second of its floor, so its way ends at stop 4, the first one of nextFloor;
    // from ladder 2 it ends at stop 3 on this same floor.
    if (IsSecond(ladder)) {
        return {At("UpPos3"), At("UpPos4"), nextFloor.IdlePos(ladder + 1)};
    }
    return {At("UpPos1"), At("UpPos2"), IdlePos(ladder + 1)};
}

float ArcherGameFloor::GetLadderHight(int ladder) const {
    return IsSecond(ladder) ? At("UpPos4").y - At("UpPos3").y : At("UpPos2").y - At("UpPos1").y;
}

} // namespace cafe

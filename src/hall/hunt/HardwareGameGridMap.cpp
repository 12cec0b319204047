/*
 * Gathers the cells below the node with their outer bounds, and finds those under a given
 * rectangle. Validate has to run first, or there are no cells to find.
 */
#include "hall/hunt/HardwareGameGridMap.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(HardwareGameGridMap);

void HardwareGameGridMap::Validate() {
    GameBase::Validate();
    grids_.clear();
    for (HardwareGameGrid* const grid : GetNode().GetAllBelow<HardwareGameGrid>(true)) {
        const Vec2 place = grid->GetLogicPos();
        leftDown_ = {std::min(leftDown_.x, place.x), std::min(leftDown_.y, place.y)};
        rightTop_ = {std::max(rightTop_.x, place.x), std::max(rightTop_.y, place.y)};
        grids_.emplace_back(grid);
    }
}

// Results follow the order of grids_. HardwareGameTreasure centres itself between the first and
// the last, so for two by two cells these must be opposite corners.
std::vector<Ref<HardwareGameGrid>> HardwareGameGridMap::GetOverlapsGrid(const ILogicRect& treasure) const {
    return ExtendMethods::Where(
        grids_, [&](const Ref<HardwareGameGrid>& grid) { return LogicRectExtendMethod::IsOverlaps(*grid, treasure); });
}

} // namespace cafe

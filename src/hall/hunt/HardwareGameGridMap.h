/*
 * Offers the field as one rectangle in cell units, together with its cells, so that treasures can
 * be placed on it and matched to what covers them.
 */
#pragma once

#include "hall/hunt/HardwareGameGrid.h"

namespace cafe {

// The field: all cells below its node.
class HardwareGameGridMap final : public GameBase, public ILogicRect {
public:
    Vec2 GetLogicPos() const override { return {}; }
    // Bounds are places of cells, not edges, hence the extra 1: columns 0 to 4 make a width of 5.
    Vec2 GetLogicSize() const override { return rightTop_ - leftDown_ + Vec2(1, 1); }
    Vec2 GetBoundaryMinLogicPos() const { return leftDown_; }
    Vec2 GetBoundaryMaxLogicPos() const { return rightTop_; }

    // The list is the caller's own to reorder or shorten, but its entries are the same cells.
    std::vector<Ref<HardwareGameGrid>> GetGridsCopy() const { return grids_; }
    std::vector<Ref<HardwareGameGrid>> GetOverlapsGrid(const ILogicRect& treasure) const;

    void Validate() override;

private:
    std::vector<Ref<HardwareGameGrid>> grids_;
    Vec2 leftDown_, rightTop_; // places of the outermost cells

    FIELDS(HardwareGameGridMap, GameBase)
};

} // namespace cafe

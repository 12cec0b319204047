#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <vector>

namespace engine {

// Blocks the cells under its node's rectangle at the next scan.
class PathObstacle final : public Component {
    FIELDS(PathObstacle, Component)
};

// The floor that people walk on: its node's rectangle, cut into square cells.
// Obstacles count as they stand when the grid is scanned: once in its first frame, then on demand.
class PathGrid final : public Component {
public:
    void Started() override { Scan(); }
    void Scan();

    // The way from one point to another around obstacles, without the first point, straight wherever that is free.
    // A blocked end is led to its nearest free cell. Empty when there is no way.
    std::vector<Vec2> FindPath(Vec2 from, Vec2 to) const;

    bool IsFree(Vec2 world) const;
    // A point on a cell drawn from all cells, or from the free ones only.
    Vec2 RandomPoint(bool freeOnly = true) const;
    int CellCount() const { return columns_ * rows_; }

private:
    struct Cell {
        int x, y;
        bool operator==(const Cell&) const = default;
    };
    int Index(Cell cell) const { return cell.y * columns_ + cell.x; }
    bool IsFree(Cell cell) const;
    Cell CellAt(Vec2 world) const;
    Vec2 Center(Cell cell) const;
    bool NearestFree(Cell& cell) const;
    bool IsStraightFree(Vec2 from, Vec2 to) const;
    std::vector<Cell> Search(Cell from, Cell to) const;

    float cellSize_ = 0.2F;
    Rect area_;
    int columns_ = 0, rows_ = 0;
    std::vector<bool> blocked_;

    FIELDS(PathGrid, Component, cellSize_)
};

} // namespace engine

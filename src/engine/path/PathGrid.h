#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <optional>
#include <vector>

namespace engine {

class PathAgent;

// Blocks the cells under its node's rectangle at the next scan.
class PathObstacle final : public Component {
    FIELDS(PathObstacle, Component)
};

// Keeps the cells under its node's rectangle for those whose way ends there: a waiting line. Others go around it,
// unless that is much farther.
class PathReserve final : public Component {
    FIELDS(PathReserve, Component)
};

// The floor that people walk on: its node's rectangle, cut into square cells.
// Obstacles count as they stand when the grid is scanned: once in its first frame, then on demand.
class PathGrid final : public Component {
public:
    // The one under that point, or else the nearest that reaches it; null when none does.
    static PathGrid* At(Vec2 world);

    void Started() override { Scan(); }
    void Shown() override;
    void Hidden() override;
    void Scan();

    // The way from one point to another around obstacles, without the first point, straight wherever that is free.
    // A blocked end is led to its nearest free cell. Empty when there is no way, or an end is out of reach.
    std::vector<Vec2> FindPath(Vec2 from, Vec2 to) const;

    bool IsFree(Vec2 world) const;
    // The point itself where it is free, else the middle of the nearest free cell; nothing when all are blocked.
    std::optional<Vec2> NearestPoint(Vec2 world) const;
    // A point on a cell drawn from all cells, or from the free ones only.
    Vec2 RandomPoint(bool freeOnly = true) const;
    int CellCount() const { return columns_ * rows_; }

    // Those who have walked here last, and make room for each other.
    const std::vector<Ref<PathAgent>>& Crowd() const { return crowd_; }
    void Join(PathAgent& agent);
    void Leave(const PathAgent& agent);

private:
    enum class Ground : std::uint8_t { Open, Reserved, Blocked };
    struct Cell {
        int x, y;
        bool operator==(const Cell&) const = default;
    };
    float DistanceTo(Vec2 world) const;
    int Index(Cell cell) const { return cell.y * columns_ + cell.x; }
    void Mark(const Component& cover, Ground ground);
    Ground GroundOf(Cell cell) const;
    bool IsFree(Cell cell) const { return GroundOf(cell) != Ground::Blocked; }
    Cell CellAt(Vec2 world) const;
    Vec2 Center(Cell cell) const;
    bool NearestFree(Cell& cell) const;
    bool IsStraightFree(Vec2 from, Vec2 to, Ground worst) const;
    std::vector<Cell> Search(Cell from, Cell to) const;

    float cellSize_ = 0.2F;
    float reach_ = 1; // so far beside the grid a way may begin or end: a door, a chair at the wall
    Rect area_;
    int columns_ = 0, rows_ = 0;
    std::vector<Ground> cells_;
    std::vector<Ref<PathAgent>> crowd_;

    FIELDS(PathGrid, Component, cellSize_, reach_)
};

} // namespace engine

/*
 * Turns the rectangle of a node into a grid of cells and finds ways over it. A scan comes first
 * and fixes the area, the cell counts and the ground of each cell; the queries read that stored
 * state, so obstacles moved later go unnoticed until the next scan. A way is found in two passes:
 * a search from cell to cell, then a tightening that drops corners where the straight line is
 * free. Live grids are kept in a shared list, from which the one for a point is picked.
 */
#include "engine/path/PathGrid.h"

#include "engine/base/Random.h"
#include "engine/path/PathAgent.h"
#include "engine/scene/LiveList.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"

#include <limits>
#include <queue>

namespace engine {

COMPONENT(PathObstacle);
COMPONENT(PathReserve);
COMPONENT(PathGrid);

// A point inside a grid is at distance 0 from it, so that grid beats one that merely reaches the
// point. On a tie the grid that joined the list earlier stays.
PathGrid* PathGrid::At(Vec2 world) {
    PathGrid* nearest = nullptr;
    for (const Ref<PathGrid>& grid : LiveList<PathGrid>::All()) {
        if (grid && grid->DistanceTo(world) <= grid->reach_ &&
            (nearest == nullptr || grid->DistanceTo(world) < nearest->DistanceTo(world))) {
            nearest = grid.Get();
        }
    }
    return nearest;
}

void PathGrid::Shown() {
    LiveList<PathGrid>::Join(*this);
}

void PathGrid::Hidden() {
    LiveList<PathGrid>::Leave(*this);
}

// Leaving first keeps an agent in the crowd just once and moves him to its end. It also sweeps out
// references to agents that are gone.
void PathGrid::Join(PathAgent& agent) {
    Leave(agent);
    crowd_.emplace_back(agent);
}

void PathGrid::Leave(const PathAgent& agent) {
    std::erase_if(crowd_, [&](const Ref<PathAgent>& each) { return !each || each == &agent; });
}

// Clamping the point into the rectangle gives the nearest spot on it, so inside the answer is 0.
// This uses the node's rectangle as it is now, not the scanned area.
float PathGrid::DistanceTo(Vec2 world) const {
    const Rect area = GetNode().WorldRect();
    return (world - Vec2{std::clamp(world.x, area.x, area.Right()), std::clamp(world.y, area.y, area.Top())}).Length();
}

void PathGrid::Scan() {
    area_ = GetNode().WorldRect();
    // The small addition saves a column when rounding turns 3 into 2.9999. A remainder narrower
    // than a cell gets no column of its own. At least one column and row must exist, or clamping
    // in CellAt would have no valid range.
    columns_ = std::max(1, static_cast<int>(std::floor(area_.width / cellSize_ + 0.001F)));
    rows_ = std::max(1, static_cast<int>(std::floor(area_.height / cellSize_ + 0.001F)));
    cells_.assign(static_cast<std::size_t>(CellCount()), Ground::Open);
    for (const PathReserve* const reserve : Scene::Get().Root().GetAllBelow<PathReserve>()) {
        Mark(*reserve, Ground::Reserved);
    }
    // Obstacles come after reserves because Mark overwrites: a cell under both has to end up
    // blocked.
    for (const PathObstacle* const obstacle : Scene::Get().Root().GetAllBelow<PathObstacle>()) {
        Mark(*obstacle, Ground::Blocked);
    }
}

void PathGrid::Mark(const Component& cover, Ground ground) {
    const Rect shadow = cover.GetNode().WorldRect();
    const Cell first = CellAt(shadow.Min()), last = CellAt({shadow.Right(), shadow.Top()});
    for (int y = first.y; y <= last.y; ++y) {
        for (int x = first.x; x <= last.x; ++x) {
            if (shadow.Contains(Center({x, y}))) {
                cells_[static_cast<std::size_t>(Index({x, y}))] = ground;
            }
        }
    }
}

// Everything off the grid counts as blocked, so the search can ask about neighbours at the edge
// without checking bounds.
PathGrid::Ground PathGrid::GroundOf(Cell cell) const {
    const bool isInside = cell.x >= 0 && cell.y >= 0 && cell.x < columns_ && cell.y < rows_;
    return isInside ? cells_[static_cast<std::size_t>(Index(cell))] : Ground::Blocked;
}

bool PathGrid::IsFree(Vec2 world) const {
    // The area is tested first because CellAt clamps: a point far outside would otherwise be
    // judged by a border cell.
    return area_.Contains(world) && IsFree(CellAt(world));
}

// Points outside get the closest border cell. Needs a scanned grid, which is why callers that may
// come earlier test for zero columns.
PathGrid::Cell PathGrid::CellAt(Vec2 world) const {
    const Vec2 cell = (world - area_.Min()) / cellSize_;
    return {std::clamp(static_cast<int>(cell.x), 0, columns_ - 1), std::clamp(static_cast<int>(cell.y), 0, rows_ - 1)};
}

Vec2 PathGrid::Center(Cell cell) const {
    return area_.Min() + Vec2{static_cast<float>(cell.x) + 0.5F, static_cast<float>(cell.y) + 0.5F} * cellSize_;
}

bool PathGrid::NearestFree(Cell& cell) const {
    if (IsFree(cell)) {
        return true;
    }
    // Looks through the whole grid, comparing squared distances. Equal ones go to the lower row,
    // then the lower column. If nothing is free, the cell stays unchanged and the answer is false.
    int best = std::numeric_limits<int>::max();
    Cell nearest = cell;
    for (int y = 0; y < rows_; ++y) {
        for (int x = 0; x < columns_; ++x) {
            const int distance = (x - cell.x) * (x - cell.x) + (y - cell.y) * (y - cell.y);
            if (distance < best && IsFree(Cell{x, y})) {
                best = distance;
                nearest = {x, y};
            }
        }
    }
    cell = nearest;
    return best < std::numeric_limits<int>::max();
}

std::optional<Vec2> PathGrid::NearestPoint(Vec2 world) const {
    if (columns_ == 0) {
        return std::nullopt;
    }
    if (IsFree(world)) {
        return world;
    }
    Cell cell = CellAt(world);
    return NearestFree(cell) ? std::optional(Center(cell)) : std::nullopt;
}

bool PathGrid::IsStraightFree(Vec2 from, Vec2 to, Ground worst) const {
    const Vec2 way = to - from;
    // Samples lie at most about a quarter of a cell apart: a way of 1 over cells of 0.2 takes
    // about 20 steps. The comparison below relies on Ground being ordered from open to blocked.
    // For two equal points, the divisor of at least 1 avoids 0 / 0.
    const int steps = static_cast<int>(std::ceil(way.Length() / (cellSize_ / 4)));
    for (int i = 0; i <= steps; ++i) {
        if (GroundOf(CellAt(from + way * (static_cast<float>(i) / static_cast<float>(std::max(steps, 1))))) > worst) {
            return false;
        }
    }
    return true;
}

// A* over eight neighbours; a diagonal step needs both cells beside it, so nobody cuts a desk's corner.
std::vector<PathGrid::Cell> PathGrid::Search(Cell from, Cell to) const {
    struct Open {
        float estimate;
        int index;
        // The queue hands out its largest element, so the comparison is reversed to get the
        // smallest estimate first.
        bool operator<(const Open& other) const { return estimate > other.estimate; }
    };
    constexpr float kDiagonal = 1.41421356F;
    // Three reserved cells in a row cost 24 instead of 3, so a detour wins if it adds fewer than
    // 21 plain steps. When the way ends on reserved ground, such cells cost the same as open ones.
    const float reserveCost = GroundOf(to) == Ground::Reserved ? 1 : 8;
    const auto count = static_cast<std::size_t>(CellCount());
    std::vector<float> cost(count, std::numeric_limits<float>::max());
    std::vector<int> before(count, -1);
    std::priority_queue<Open> open;
    const auto estimate = [&](Cell cell) {
        // The length of the way on an empty grid: 3 across and 1 up gives 3 + 0.41. It never
        // exceeds the real cost, so the target's cost is final once it leaves the queue.
        const auto dx = static_cast<float>(std::abs(cell.x - to.x)), dy = static_cast<float>(std::abs(cell.y - to.y));
        return std::max(dx, dy) + (kDiagonal - 1) * std::min(dx, dy);
    };
    cost[static_cast<std::size_t>(Index(from))] = 0;
    open.push({estimate(from), Index(from)});
    while (!open.empty()) {
        const Open next = open.top();
        open.pop();
        const Cell cell{next.index % columns_, next.index / columns_};
        if (cell == to) {
            break;
        }
        const float here = cost[static_cast<std::size_t>(next.index)];
        if (next.estimate > here + estimate(cell) + 0.001F) {
            continue; // a shorter way to this cell has been found since
        }
        const bool isFreeBeside[] = {IsFree(Cell{cell.x - 1, cell.y}), true, IsFree(Cell{cell.x + 1, cell.y})};
        for (int dy = -1; dy <= 1; ++dy) {
            // A blocked cell straight above or below rules out its diagonals too. Together with
            // the test of the left and right cells, this leaves just the diagonal cell itself to
            // check below.
            if (!IsFree(Cell{cell.x, cell.y + dy})) {
                continue;
            }
            for (int dx = -1; dx <= 1; ++dx) {
                if (!isFreeBeside[dx + 1]) {
                    continue;
                }
                const Cell neighbour{cell.x + dx, cell.y + dy}; // in a row and a column of the grid, so on it
                const auto index = static_cast<std::size_t>(Index(neighbour));
                if (cells_[index] == Ground::Blocked) {
                    continue;
                }
                const float there =
                    here + (dx != 0 && dy != 0 ? kDiagonal : 1) * (cells_[index] == Ground::Reserved ? reserveCost : 1);
                if (there < cost[index]) {
                    cost[index] = there;
                    before[index] = next.index;
                    open.push({there + estimate(neighbour), static_cast<int>(index)});
                }
            }
        }
    }
    std::vector<Cell> path;
    // The start keeps -1 because nothing undercuts its cost of 0, so the chain ends there. A
    // target that was never reached yields only itself, and the comparison with the start turns
    // that into an empty path.
    for (int at = Index(to); at >= 0; at = before[static_cast<std::size_t>(at)]) {
        path.push_back({at % columns_, at / columns_});
    }
    std::reverse(path.begin(), path.end());
    return path.front() == from ? path : std::vector<Cell>{};
}

std::vector<Vec2> PathGrid::FindPath(Vec2 from, Vec2 to) const {
    if (columns_ == 0 || DistanceTo(from) > reach_ || DistanceTo(to) > reach_) {
        return {};
    }
    Cell start = CellAt(from), end = CellAt(to);
    // Asked of the real points, before NearestFree may move the cells. A point beside the grid is
    // not free even if its border cell is, so it is joined to the way through a cell's centre.
    const bool startsFree = IsFree(from), endsFree = IsFree(to);
    if (!NearestFree(start) || !NearestFree(end)) {
        return {};
    }
    const std::vector<Cell> cells = Search(start, end);
    if (cells.empty()) {
        return {};
    }
    std::vector<Vec2> points;
    for (const Cell cell : cells) {
        points.push_back(Center(cell));
    }
    if (startsFree) {
        points.front() = from;
    }
    if (endsFree) {
        points.back() = to;
        if (points.size() == 1) {
            return points;
        }
    }
    // Pull the string tight: keep only the corners that are needed.
    std::vector<Vec2> path;
    // The first point is normally left out because the walker stands there. From a blocked start
    // he must first reach the free cell.
    if (!startsFree) {
        path.push_back(points.front());
    }
    for (std::size_t at = 0; at + 1 < points.size();) {
        std::size_t next = at + 1;
        // The neighbouring point is taken untested, so the loop always advances. If point 0 sees
        // point 3 but not point 4, points 3 and 4 are kept. The end's ground is the worst allowed,
        // so a shortcut to an open end cannot cut through a reserve that the search went around.
        while (next + 1 < points.size() && IsStraightFree(points[at], points[next + 1], GroundOf(end))) {
            ++next;
        }
        path.push_back(points[next]);
        at = next;
    }
    return path;
}

Vec2 PathGrid::RandomPoint(bool freeOnly) const {
    Random& random = Random::Get();
    Cell cell{};
    // The limit ends the loop even when no cell is free; the last cell drawn is then used as it
    // is.
    for (int tries = 0; tries < 1000; ++tries) {
        cell = {random.Int(0, columns_), random.Int(0, rows_)};
        if (!freeOnly || IsFree(cell)) {
            break;
        }
    }
    const float half = cellSize_ / 2;
    return Center(cell) + Vec2{random.Float(-half, half), random.Float(-half, half)};
}

} // namespace engine

#pragma once

#include <algorithm>
#include <climits>
#include <optional>
#include <vector>

namespace engine {

// The upper outline of what lies on a page so far. A picture goes where its top stays lowest.
class Skyline {
public:
    struct Spot {
        int x = 0, y = 0;
    };

    Skyline(int width, int height) : height_(height), steps_{{0, 0, width}} {}

    // None when the page has no room for it.
    std::optional<Spot> Place(int width, int height) {
        std::size_t best = 0;
        int bestY = INT_MAX;
        for (std::size_t i = 0; i < steps_.size(); ++i) {
            const int y = FloorFor(i, width);
            if (y < bestY) {
                best = i;
                bestY = y;
            }
        }
        if (bestY > height_ - height) {
            return std::nullopt;
        }
        const Spot spot{steps_[best].x, bestY};
        Raise(best, width, bestY + height);
        return spot;
    }

private:
    struct Step {
        int x, y, width;
    };

    // How high a piece of this width would lie, starting at a step; INT_MAX where the page ends before.
    int FloorFor(std::size_t first, int width) const {
        int y = 0;
        for (std::size_t i = first; width > 0; ++i) {
            if (i == steps_.size()) {
                return INT_MAX;
            }
            y = std::max(y, steps_[i].y);
            width -= steps_[i].width;
        }
        return y;
    }

    void Raise(std::size_t first, int width, int y) {
        const Step step{steps_[first].x, y, width};
        while (width > 0) {
            Step& covered = steps_[first];
            if (covered.width > width) {
                covered.x += width;
                covered.width -= width;
                break;
            }
            width -= covered.width;
            steps_.erase(steps_.begin() + static_cast<std::ptrdiff_t>(first));
        }
        steps_.insert(steps_.begin() + static_cast<std::ptrdiff_t>(first), step);
    }

    int height_;
    std::vector<Step> steps_;
};

} // namespace engine

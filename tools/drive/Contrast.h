#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/DrawOrder.h"

#include <span>
#include <string>
#include <vector>

namespace drive {

// How well letters stand out from what is behind them: 1 for white on white, 21 for black on white.
class Contrast {
public:
    // `items` in their order, back to front.
    explicit Contrast(std::span<const engine::DrawOrder::Item> items);

    // Says how pale the palest letters of a text are, "pale (2.3, #ffffff on #8bc34a)"; empty when they can be read.
    // The text is one of the items. `letters` is where they stand in the world, `size` theirs in pixels.
    std::string PalenessOf(const engine::DrawOrder::Item& item, const engine::Rect& letters, float size);

private:
    engine::Color GroundOf(const engine::DrawOrder::Item& item, const engine::Rect& letters);

    std::span<const engine::DrawOrder::Item> items_;
    std::vector<engine::Rect> bounds_; // of each item, in the world
    engine::DrawList list_;            // its sheets keep what several texts stand on
};

} // namespace drive

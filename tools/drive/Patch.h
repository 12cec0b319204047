#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"

#include <algorithm>
#include <cmath>

namespace drive {

// A part of the screen, in whole pixels: small enough to be drawn once more, to see what lies there.
struct Patch {
    engine::Vec2 corner, size;

    // Around a rectangle of the world, as far as it can be seen.
    explicit Patch(const engine::Rect& world) {
        const engine::Vec2 screen = engine::Camera::ScreenSize();
        const engine::Vec2 a = engine::Camera::Main().ToScreen({world.x, world.Top()}),
                           b = engine::Camera::Main().ToScreen({world.Right(), world.y});
        corner = {std::clamp(std::floor(a.x), 0.0F, screen.x), std::clamp(std::floor(a.y), 0.0F, screen.y)};
        size = {std::clamp(std::ceil(b.x), 0.0F, screen.x) - corner.x,
                std::clamp(std::ceil(b.y), 0.0F, screen.y) - corner.y};
    }
    bool IsEmpty() const { return size.x < 1 || size.y < 1; }

    void Begin(engine::DrawList& list) const {
        engine::Affine camera = engine::Camera::Main().WorldToScreen();
        camera.dx -= corner.x;
        camera.dy -= corner.y;
        list.Begin(camera, engine::Camera::ScreenSize()); // texts are made for that size
    }
};

} // namespace drive

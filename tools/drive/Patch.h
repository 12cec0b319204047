#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Renderer.h"

#include <algorithm>
#include <cmath>
#include <vector>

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
    // How much of a ground shows through what was drawn, from 0 to 255 for each pixel: as much as black and white below
    // it differ.
    std::vector<int> Clearness(const engine::DrawList& list) const {
        const auto renderer = engine::MakeSoftwareRenderer(static_cast<int>(size.x), static_cast<int>(size.y));
        const auto drawnOn = [&](std::uint32_t ground) {
            renderer->Draw(list, engine::Color::Hex(ground));
            return renderer->Pixels();
        };
        const std::vector<std::uint32_t> dark = drawnOn(0x000000), light = drawnOn(0xffffff);
        std::vector<int> clearness(dark.size());
        std::ranges::transform(light, dark, clearness.begin(), [](std::uint32_t onWhite, std::uint32_t onBlack) {
            constexpr std::uint32_t kRed = 0xff;
            return static_cast<int>(onWhite & kRed) - static_cast<int>(onBlack & kRed);
        });
        return clearness;
    }
};

} // namespace drive

#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

namespace engine {

// The eye on the one world, which holds the screens as well. It looks at its node's position.
// The whole width of the reference screen is always visible; taller windows see more above and below.
class Camera final : public Component {
public:
    static constexpr float kReferenceWidth = 6.4F; // world units: 640 pixels at 100 a unit
    static constexpr float kReferenceHeight = 11.38F;

    // The camera that draws; made by the engine on the node "MainCamera".
    static Camera& Main();

    // What it sees, in the world.
    Rect View() const;
    // Half the height of the view, in units.
    float HalfHeight() const { return halfHeight_; }
    void SetHalfHeight(float halfHeight);

    // Pixels of the window, from its upper left, and back.
    Vec2 ToScreen(Vec2 world) const;
    Vec2 ToWorld(Vec2 screen) const;
    Affine WorldToScreen() const;

    // Size of the window or picture in pixels.
    static Vec2 ScreenSize();
    static void SetScreenSize(Vec2 pixels); // by the engine; fits the main camera to it

private:
    float halfHeight_ = kReferenceHeight / 2;

    FIELDS(Camera, Component, halfHeight_)
};

} // namespace engine

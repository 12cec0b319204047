#pragma once

#include "engine/draw/SortingGroup.h"

namespace engine {

// Below it lengths are reference pixels, 100 to a unit of the world.
//
// On the screen it fills what the main camera sees and goes with it: 640 wide on phones, 1138 high on anything wider.
// In the world it stays where it is put.
class Canvas final : public SortingGroup {
public:
    static constexpr float kUnit = 0.01F; // of the world, a pixel

    Canvas();

    void Created() override;
    void LateStep() override;

private:
    bool inWorld_ = false;

    FIELDS(Canvas, SortingGroup, inWorld_)
};

} // namespace engine

#pragma once

#include "hall/scene/OnFloor.h"

namespace cafe {

// Who stands nearer to us on the floor is drawn in front.
constexpr float FloorDepth(engine::Vec2 place) {
    return place.y + 0.001F * place.x;
}

} // namespace cafe

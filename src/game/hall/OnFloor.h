#pragma once

#include "engine/scene/Node.h"

namespace cafe {

// Who stands nearer to us on the floor is drawn in front.
constexpr float FloorDepth(engine::Vec2 place) {
    return place.y + 0.001F * place.x;
}

// Something that stands in the hall and stays where it is put.
class OnFloor final : public engine::Component {
public:
    void Created() override {
        const engine::Vec2 place = GetNode().WorldPosition();
        GetNode().SetWorldPosition(engine::Vec3(place, FloorDepth(place)));
    }

    FIELDS(OnFloor, engine::Component)
};

} // namespace cafe

#pragma once

#include "core/GameBase.h"

namespace cafe {

// What lies below its node rests while the camera is elsewhere: nothing in there is drawn, moves or listens. For the
// rooms beside the hall, whose node has the size of the room.
class RestsOutOfSight final : public GameBase {
public:
    void Validate() override;
    void LateStep() override;

private:
    Ref<engine::Node> inside_; // hidden in the template; the first child where nothing is said

    FIELDS(RestsOutOfSight, GameBase, inside_)
};

} // namespace cafe

#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Math.h"

#include <vector>

namespace engine {

// How a movement is spread over its time. "In" begins slowly, "Out" ends slowly; Back and Elastic shoot over the goal.
enum class Ease : std::uint8_t {
    Linear,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InSine,
    OutSine,
    InOutSine,
    InBack,
    OutBack,
    InOutBack,
    OutElastic,
    OutBounce,
    Smooth, // begins and ends slowly; nearly InOutSine, but cheap enough for hundreds of joints a frame
    Step,   // stays at the start until the end is reached
};
BOOST_DESCRIBE_ENUM(Ease, Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InSine, OutSine, InOutSine,
                    InBack, OutBack, InOutBack, OutElastic, OutBounce, Smooth, Step)

// The part of the way that is done after the part `t` of the time; exactly 0 at the start and 1 at the end.
float Eased(Ease ease, float t);

// A course drawn by hand: points of time (x, rising) and value (y), joined by a smooth line.
struct Curve {
    std::vector<Vec2> keys;

    float At(float time) const; // before the first key its value, after the last one that one's

    RECORD(Curve, keys)
};

} // namespace engine

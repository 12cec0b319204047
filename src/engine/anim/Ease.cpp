/*
 * Turns the elapsed part of a movement into the part of the way done, by fixed formulas in Eased
 * or by hand-set keys in Curve::At. Several Out forms are the In form run backwards from the end
 * through `left`, and several InOut forms join half of each at 0.5. Nothing here keeps state, so
 * the same input gives the same result.
 */
#include "engine/anim/Ease.h"

namespace engine {
namespace {

constexpr float kOvershoot = 1.70158F; // a tenth of the way

// With kOvershoot the result is below 0 until t is about 0.63, and lowest near t = 0.42 with about
// -0.1.
float InBack(float t, float overshoot) {
    return t * t * ((overshoot + 1) * t - overshoot);
}

float OutBounce(float t) {
    constexpr float kHeight = 7.5625F, kWidth = 2.75F;
    if (t < 1 / kWidth) {
        return kHeight * t * t;
    }
    // Each later bounce is a parabola around its own middle, touching 1 at both ends.
    const float middle = t < 2 / kWidth ? 1.5F : t < 2.5F / kWidth ? 2.25F : 2.625F;
    const float low = t < 2 / kWidth ? 0.75F : t < 2.5F / kWidth ? 0.9375F : 0.984375F;
    // For t = 0.5, middle is 1.5 and low 0.75: t becomes about -0.045 and the result about 0.766.
    t -= middle / kWidth;
    return kHeight * t * t + low;
}

} // namespace

float Eased(Ease ease, float t) {
    if (t <= 0) {
        return 0;
    }
    // Makes the end exact, where OutElastic's formula would give about 1.0005; Step gets its jump
    // to 1 only here.
    if (t >= 1) {
        return 1;
    }
    const float left = 1 - t;
    const bool firstHalf = t < 0.5F;
    switch (ease) {
    case Ease::Linear:
        return t;
    case Ease::InQuad:
        return t * t;
    case Ease::OutQuad:
        return 1 - left * left;
    case Ease::InOutQuad:
        return firstHalf ? 2 * t * t : 1 - 2 * left * left;
    case Ease::InCubic:
        return t * t * t;
    case Ease::OutCubic:
        return 1 - left * left * left;
    case Ease::InOutCubic:
        return firstHalf ? 4 * t * t * t : 1 - 4 * left * left * left;
    case Ease::InSine:
        return 1 - std::cos(t * kPi / 2);
    case Ease::OutSine:
        return std::sin(t * kPi / 2);
    case Ease::InOutSine:
        return 0.5F - 0.5F * std::cos(t * kPi);
    case Ease::InBack:
        return InBack(t, kOvershoot);
    case Ease::OutBack:
        return 1 - InBack(left, kOvershoot);
    case Ease::InOutBack:
        // Halving the curve halves its swing as well; the larger overshoot gives about 0.2 before
        // halving, so 0.1 remains.
        return firstHalf ? InBack(2 * t, kOvershoot * 1.525F) / 2 : 1 - InBack(2 * left, kOvershoot * 1.525F) / 2;
    case Ease::OutElastic:
        return std::exp2(-10 * t) * std::sin((t - 0.075F) * 2 * kPi / 0.3F) + 1;
    case Ease::OutBounce:
        return OutBounce(t);
    case Ease::Smooth:
        return t * t * (3 - 2 * t);
    case Ease::Step:
        return 0;
    }
    return t;
}

float Curve::At(float time) const {
    if (keys.empty()) {
        return 0;
    }
    if (time <= keys.front().x) {
        return keys.front().y;
    }
    std::size_t next = 1;
    // Afterwards keys[last].x <= time < keys[next].x, so width is above 0.
    while (next < keys.size() && keys[next].x <= time) {
        ++next;
    }
    if (next >= keys.size()) {
        return keys.back().y;
    }
    const auto slope = [&](std::size_t from, std::size_t to) {
        return (keys[to].y - keys[from].y) / (keys[to].x - keys[from].x);
    };
    // The line leaves each key in the mean direction of the two pieces that meet there.
    const std::size_t last = next - 1;
    const float middle = slope(last, next);
    const float leaves = last == 0 ? middle : (slope(last - 1, last) + middle) / 2;
    const float arrives = next + 1 == keys.size() ? middle : (middle + slope(next, next + 1)) / 2;
    const float width = keys[next].x - keys[last].x;
    const float t = (time - keys[last].x) / width;
    const float t2 = t * t, t3 = t2 * t;
    // Slopes are per unit of x while t runs from 0 to 1, hence the factor width. Keys (0,0),
    // (1,1), (2,0) at 0.5: leaves is 1, arrives 0, the result 0.125 + 0.5 = 0.625.
    return (2 * t3 - 3 * t2 + 1) * keys[last].y + (t3 - 2 * t2 + t) * width * leaves +
           (3 * t2 - 2 * t3) * keys[next].y + (t3 - t2) * width * arrives;
}

} // namespace engine

/*
 * Picks a spot for dropped things: a rectangle drawn by weight, then a point in it, relative to
 * the node.
 */
#include "hall/scene/RandPoint.h"

#include "core/MathTools.h"
#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(RandPoint);

Vec2 RandPointSetting::GetRandPoint() const {
    engine::Random& random = engine::Random::Get();
    const float x = random.Float(center.x - left, center.x + right);
    return {x, random.Float(center.y - bottom, center.y + top)};
}

// Small areas are counted in tenths, hundredths ..., so that each has some weight.
int RandPointSetting::GetPow() const {
    float area = (right - left) * (top - bottom);
    if (area <= 0) {
        return 0;
    }
    // The area is multiplied at least once: 6 gives 60, while 0.0625 passes 0.625 and ends as 6.
    // The cap keeps the cast within int.
    do {
        area *= 10;
    } while (area < 1);
    return static_cast<int>(std::min(area, 1e9F));
}

Vec2 RandPoint::GetRandPoint() const {
    const Vec2 here = GetNode().WorldPosition();
    return m_RandPoints.empty() ? here : here + MathTools::ChooseDataByWeight(m_RandPoints).GetRandPoint();
}

} // namespace cafe

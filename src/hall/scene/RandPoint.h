#pragma once

#include "core/GameBase.h"

namespace cafe {

// A rectangle around a point, which lies somewhere beside its node.
struct RandPointSetting {
    Vec2 center;
    float left = 0, right = 0, bottom = 0, top = 0; // how far it reaches from the point

    Vec2 GetRandPoint() const;
    // Larger ones are drawn more often.
    int GetPow() const;

    RECORD(RandPointSetting, center, left, right, bottom, top)
};

// Where things drop that somebody leaves: coins beside a seat.
class RandPoint final : public GameBase {
public:
    Vec2 GetRandPoint() const;

private:
    std::vector<RandPointSetting> m_RandPoints;

    FIELDS(RandPoint, GameBase, m_RandPoints)
};

} // namespace cafe

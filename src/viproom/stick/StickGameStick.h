#pragma once

#include "core/GameBase.h"

namespace cafe {

// A stick that grows upright, and falls to be walked on.
class StickGameStick final : public GameBase {
public:
    void Grow(float length);
    void Fall();

    FIELDS(StickGameStick, GameBase)
};

} // namespace cafe

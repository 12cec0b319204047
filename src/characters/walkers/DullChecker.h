#pragma once

#include "core/GameBase.h"

namespace cafe {

// Tells once that its node has stood on one spot for too long.
class DullChecker final : public BaseMonoClass {
public:
    Callback<> onDull;

    void Step() override;

private:
    float dullTime_ = 60;

    Vec2 lastPos_;
    float timer_ = 0;
    bool isDullTarget_ = false;

    FIELDS(DullChecker, BaseMonoClass, dullTime_)
};

} // namespace cafe

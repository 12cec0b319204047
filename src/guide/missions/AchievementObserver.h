#pragma once

#include "core/GameBase.h"
#include "guide/goals/BaseActionConditionObsever.h"

namespace cafe {

// All achievements are counted from the café's first day on.
class AchievementObserver final : public BaseObserver {
public:
    void Init() override;
    void Clear() override;

private:
    std::vector<std::unique_ptr<BaseActionConditionObsever>> active_;
};

} // namespace cafe

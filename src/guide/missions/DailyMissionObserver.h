#pragma once

#include "core/GameBase.h"
#include "guide/goals/BaseActionConditionObsever.h"

namespace cafe {

// Watches today's missions, and those of each new day.
class DailyMissionObserver final : public BaseObserver {
public:
    void Init() override;
    void Clear() override;

private:
    void OnDailyMissionReset(const OnDailyMissionResetArgs& args);
    void Arm();
    void Disarm();

    std::vector<std::unique_ptr<BaseActionConditionObsever>> active_;
};

} // namespace cafe

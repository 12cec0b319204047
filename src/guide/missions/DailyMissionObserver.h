#pragma once

#include "core/GameBase.h"
#include "guide/goals/BaseActionConditionObsever.h"

class DailyMissionCfg;

namespace cafe {

struct DailyMissionUserDatasArgs;

struct DailyMissionActionCondition final : ActionCondition {
    explicit DailyMissionActionCondition(const DailyMissionCfg& row) : cfg(row) {}

    std::string_view GetActionType() const override;
    std::vector<std::string> GetActionValues() const override;

    const DailyMissionCfg& cfg;
};

// Counts for one of today's missions, also beyond its target.
class DailyMissionObseverSimple final : public BaseActionConditionObsever {
public:
    explicit DailyMissionObseverSimple(const DailyMissionCfg& cfg) : condition_(cfg) {}

    const std::string& ObserveID() const override;

private:
    bool HasLocalData() const override { return GetLocalData() != nullptr; }
    const ActionCondition& GetConfig() const override { return condition_; }
    void AdProgress(std::int64_t ad) override;
    void SetProgress(std::int64_t count) override;
    DailyMissionUserDatasArgs* GetLocalData() const;

    DailyMissionActionCondition condition_;
};

// Watches today's missions, and those of each new day.
class DailyMissionObserver final : public BaseObserver {
public:
    void Init();
    void Clear() override;

private:
    void OnDailyMissionReset(const OnDailyMissionResetArgs& args);
    void Arm();
    void Disarm();

    std::vector<std::unique_ptr<DailyMissionObseverSimple>> active_;
};

} // namespace cafe

#pragma once

#include "core/GameBase.h"
#include "guide/goals/BaseActionConditionObsever.h"

class AchievementCfg;

namespace cafe {

struct AchievementUserModelArgs;

struct AchievementActionCondition final : ActionCondition {
    explicit AchievementActionCondition(const AchievementCfg& row) : cfg(row) {}

    std::string_view GetActionType() const override;
    std::vector<std::string> GetActionValues() const override;

    const AchievementCfg& cfg;
};

// Counts for one achievement, until it is reached.
class AchievementObseverSimple final : public BaseActionConditionObsever {
public:
    explicit AchievementObseverSimple(const AchievementCfg& cfg) : condition_(cfg) {}

    const std::string& ObserveID() const override;

private:
    bool HasLocalData() const override { return GetLocalData() != nullptr; }
    const ActionCondition& GetConfig() const override { return condition_; }
    void AdProgress(std::int64_t ad) override;
    void SetProgress(std::int64_t count) override;
    AchievementUserModelArgs* GetLocalData() const;

    AchievementActionCondition condition_;
};

// All achievements are counted from the café's first day on.
class AchievementObserver final : public BaseObserver {
public:
    void Init();
    void Clear() override;

private:
    std::vector<std::unique_ptr<AchievementObseverSimple>> active_;
};

} // namespace cafe

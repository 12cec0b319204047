#pragma once

#include "core/GameBase.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "cvgame/TutorialMissionCfg.pb.h"
#include "guide/goals/BaseActionConditionObsever.h"

namespace cafe {

using TutorialMissionActionCondition = ThreeValueActionCondition<TutorialMissionCfg>;

// Counts for one mission of the chain, until it is done.
class TutorialMissionObserver final : public BaseActionConditionObsever {
public:
    explicit TutorialMissionObserver(const TutorialMissionCfg& cfg) : condition_(cfg) {}

    const std::string& ObserveID() const override { return condition_.cfg.id(); }
    const ActionCondition& GetConfig() const override { return condition_; }

private:
    bool HasLocalData() const override { return true; }
    void AdProgress(std::int64_t ad) override;
    void SetProgress(std::int64_t count) override;

    TutorialMissionActionCondition condition_;
};

// Watches the mission whose turn it is.
class TutorialMissionObservers final : public BaseObserver {
public:
    void Init() override { ObserveCurrentMission(); }
    void Clear() override;

    // None, once the chain is finished.
    void ObserveCurrentMission();
    ActionConditionTypeEnum GetActionType() const;

private:
    void ObserveMission(const TutorialMissionCfg& cfg);

    std::unique_ptr<TutorialMissionObserver> currentObserve_;
};

} // namespace cafe

/*
 * Keeps one observer on the mission whose turn it is and writes what it counts into the save
 * record. Events come in through the base class as AdProgress or SetProgress, and the first ends
 * in the second, which stores, announces and saves. Nothing here listens for a change of mission,
 * so ObserveCurrentMission has to be called after one.
 */
#include "guide/chain/TutorialMissionObservers.h"

#include "core/LLog.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {

GAME_OBSERVER(TutorialMissionObservers, 8);

void TutorialMissionObserver::AdProgress(std::int64_t ad) {
    const auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    // A mission that is done takes no more: with a target of 10, 8 plus 5 is stored as 13, and the
    // next addition is dropped.
    if (!chain.HasDone()) {
        SetProgress(Sum(chain.ActionProgress, ad));
    }
}

void TutorialMissionObserver::SetProgress(std::int64_t count) {
    auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    // An unchanged count, as when a level is looked at again, costs neither a broadcast nor a
    // save.
    if (chain.ActionProgress != count) {
        chain.SetActionProgress(count);
        chain.TellProgress();
        chain.SaveData();
    }
}

// ---- whose turn it is

void TutorialMissionObservers::ObserveCurrentMission() {
    if (const TutorialMissionCfg* const mission = GameDataManager::Record<TutorialMissionUserData>().Mission()) {
        ObserveMission(*mission);
    } else {
        Clear();
    }
}

void TutorialMissionObservers::ObserveMission(const TutorialMissionCfg& cfg) {
    // Arming the same mission anew would look at its state again and could count it twice.
    if (currentObserve_ && currentObserve_->ObserveID() == cfg.id()) {
        return;
    }
    Clear();
    currentObserve_ = std::make_unique<TutorialMissionObserver>(cfg);
    currentObserve_->Init();
}

void TutorialMissionObservers::Clear() {
    // The member is already empty when DisInit runs; the old observer dies at the end of this
    // block.
    if (const auto old = std::move(currentObserve_)) {
        old->DisInit();
    }
}

ActionConditionTypeEnum TutorialMissionObservers::GetActionType() const {
    if (!currentObserve_) {
        LLog::e("引导任务配置", "Convert ActionConditionType fail ");
        return ActionConditionTypeEnum::Nil;
    }
    const std::string_view name = currentObserve_->GetConfig().GetActionType();
    const auto type = ActionCondition::ParseType(name);
    if (!type) {
        LLog::e("引导任务配置", Format("Convert ActionConditionType fail, Value={} ", name));
    }
    return type.value_or(ActionConditionTypeEnum::Nil);
}

} // namespace cafe

#include "guide/missions/DailyMissionObserver.h"

#include "api/Goals.h"
#include "config/tables/DailyMissionCfgs.h"
#include "core/MEventCentre.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/redpoint/RedPointManager.h"

namespace cafe {

GAME_OBSERVER(DailyMissionObserver);

std::string_view DailyMissionActionCondition::GetActionType() const {
    return cfg.actiontype();
}

std::vector<std::string> DailyMissionActionCondition::GetActionValues() const {
    return {cfg.actionid(), std::to_string(cfg.actionvalue())};
}

// ---- one

const std::string& DailyMissionObseverSimple::ObserveID() const {
    return condition_.cfg.id();
}

DailyMissionUserDatasArgs* DailyMissionObseverSimple::GetLocalData() const {
    return GameDataManager::Record<DailyUserData>()._DailyMission.FindMission(ObserveID());
}

void DailyMissionObseverSimple::AdProgress(std::int64_t ad) {
    if (const auto* const mission = GetLocalData()) {
        SetProgress(Sum(mission->ProgressValue, ad));
    }
}

void DailyMissionObseverSimple::SetProgress(std::int64_t count) {
    auto* const mission = GetLocalData();
    if (mission == nullptr || mission->ProgressValue == count) {
        return;
    }
    mission->ProgressValue = count;
    MEventCentre::Broadcast(MEventType::OnMissionProgressUpdate,
                            OnMissionProgressUpdateArgs{ObserveID(), mission->CheckProgress()});
    DailyMissionUserDatas::SaveData();
}

// ---- all

void DailyMissionObserver::Init() {
    MEventCentre::AddListener<OnDailyMissionResetArgs>(this, MEventType::OnDailyMissionReset,
                                                       {this, &DailyMissionObserver::OnDailyMissionReset});
    Arm();
}

void DailyMissionObserver::Clear() {
    Disarm();
    MEventCentre::RemoveListener(this);
}

void DailyMissionObserver::OnDailyMissionReset(const OnDailyMissionResetArgs& args) {
    if (args.data == &GameDataManager::Record<DailyUserData>()._DailyMission) {
        Disarm();
        Arm();
    }
}

void DailyMissionObserver::Arm() {
    for (const DailyMissionCfg& cfg : GameDataManager::DailyMissionCfgs().DesList()) {
        // An award that was left lying yesterday is gone, and so is its dot.
        RedPointManager::Instance().Boradcast(RedPointGroup::MissionComplete, cfg.id(),
                                              api::Goals::Get().IsMissionClaimable(cfg.id()));
        active_.emplace_back(std::make_unique<DailyMissionObseverSimple>(cfg))->Init();
    }
}

void DailyMissionObserver::Disarm() {
    for (const auto& observer : std::exchange(active_, {})) {
        observer->DisInit();
    }
}

} // namespace cafe

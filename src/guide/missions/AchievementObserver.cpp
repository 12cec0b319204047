#include "guide/missions/AchievementObserver.h"

#include "config/tables/AchievementCfgs.h"
#include "core/MEventCentre.h"
#include "guide/missions/AchievementUserData.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {

GAME_OBSERVER(AchievementObserver);

std::string_view AchievementActionCondition::GetActionType() const {
    return cfg.actiontype();
}

std::vector<std::string> AchievementActionCondition::GetActionValues() const {
    return {cfg.actionid(), cfg.actionvalue()};
}

// ---- one

const std::string& AchievementObseverSimple::ObserveID() const {
    return condition_.cfg.id();
}

AchievementUserModelArgs* AchievementObseverSimple::GetLocalData() const {
    return GameDataManager::Record<AchievementUserData>().Find(ObserveID());
}

void AchievementObseverSimple::AdProgress(std::int64_t ad) {
    if (auto* const achievement = GetLocalData(); achievement != nullptr && !achievement->HasMeetCondition) {
        SetProgress(Sum(achievement->ProgressValue, ad));
    }
}

void AchievementObseverSimple::SetProgress(std::int64_t count) {
    auto* const achievement = GetLocalData();
    if (achievement == nullptr || achievement->ProgressValue == count) {
        return;
    }
    achievement->ProgressValue = count;
    MEventCentre::Broadcast(MEventType::OnAchievementProgressUpdate,
                            OnAchievementProgressUpdateArgs{ObserveID(), achievement->CheckProgress()});
    GameDataManager::Record<AchievementUserData>().SaveData();
}

// ---- all

void AchievementObserver::Init() {
    for (const AchievementCfg& cfg : GameDataManager::AchievementCfgs().DesList()) {
        active_.emplace_back(std::make_unique<AchievementObseverSimple>(cfg))->Init();
    }
}

void AchievementObserver::Clear() {
    for (const auto& observer : std::exchange(active_, {})) {
        observer->DisInit();
    }
}

} // namespace cafe

/*
 * Counts progress for the achievements in the table, one small observer for each row. The base
 * class works through the overrides here: it can ask for the condition and report progress, which
 * lands in AchievementUserData. Each change is broadcast and then saved. AchievementObserver owns
 * these observers from Init to Clear.
 */
#include "guide/missions/AchievementObserver.h"

#include "config/tables/AchievementCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "guide/missions/AchievementUserData.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {

GAME_OBSERVER(AchievementObserver, 6);

namespace {

using AchievementActionCondition = TargetActionCondition<AchievementCfg>;

// Counts for one achievement, until it is reached.
class AchievementObseverSimple final : public BaseActionConditionObsever {
public:
    explicit AchievementObseverSimple(const AchievementCfg& cfg) : condition_(cfg) {}

    const std::string& ObserveID() const override { return condition_.cfg.id(); }

private:
    AchievementUserModelArgs* GetLocalData() const {
        // Looked up anew at each call, so no pointer into the saved record is kept. Find makes the
        // entry if it is missing.
        return GameDataManager::Record<AchievementUserData>().Find(ObserveID());
    }
    bool HasLocalData() const override { return GetLocalData() != nullptr; }
    const ActionCondition& GetConfig() const override { return condition_; }

    void AdProgress(std::int64_t ad) override {
        // Once the condition is met, further additions are dropped.
        if (auto* const achievement = GetLocalData(); achievement != nullptr && !achievement->HasMeetCondition) {
            SetProgress(Sum(achievement->ProgressValue, ad));
        }
    }

    void SetProgress(std::int64_t count) override {
        auto* const achievement = GetLocalData();
        if (achievement == nullptr || achievement->ProgressValue == count) {
            return;
        }
        // The value must be set before CheckProgress, which judges it and may cut it. With a
        // target of 10, a value of 8 and 5 more, 13 is stored, then cut to 10 and marked as met.
        // Saving comes last, so that it takes in the cut and the mark.
        achievement->ProgressValue = count;
        MEventCentre::Broadcast(MEventType::OnAchievementProgressUpdate,
                                OnAchievementProgressUpdateArgs{ObserveID(), achievement->CheckProgress()});
        GameDataManager::Record<AchievementUserData>().SaveData();
    }

    AchievementActionCondition condition_;
};

} // namespace

void AchievementObserver::Init() {
    for (const AchievementCfg& cfg : GameDataManager::AchievementCfgs().DesList()) {
        active_.emplace_back(std::make_unique<AchievementObseverSimple>(cfg))->Init();
    }
}

void AchievementObserver::Clear() {
    // The list is emptied before the first DisInit, so a second Clear finds nothing to do.
    for (const auto& observer : std::exchange(active_, {})) {
        observer->DisInit();
    }
}

} // namespace cafe

/*
 * Counts progress for today's missions and starts afresh when the day's list is reset. Arm sets up
 * an observer for each row of the table and refreshes its red dot, and Disarm takes the observers
 * down. Progress goes into the mission's entry in DailyUserData, is broadcast and then saved. Init
 * and Clear put the reset event around this, so that the cycle can repeat for as long as the
 * observer lives.
 */
#include "guide/missions/DailyMissionObserver.h"

#include "api/Goals.h"
#include "config/tables/DailyMissionCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/redpoint/RedPointManager.h"

namespace cafe {

GAME_OBSERVER(DailyMissionObserver, 3);

namespace {

using DailyMissionActionCondition = TargetActionCondition<DailyMissionCfg>;

// Counts for one of today's missions, also beyond its target.
class DailyMissionObseverSimple final : public BaseActionConditionObsever {
public:
    explicit DailyMissionObseverSimple(const DailyMissionCfg& cfg) : condition_(cfg) {}

    const std::string& ObserveID() const override { return condition_.cfg.id(); }

private:
    DailyMissionUserDatasArgs* GetLocalData() const {
        // Null for a mission that isn't among today's, and then progress is ignored. Asking each
        // time matters, since the list changes from day to day while the rows of the table stay.
        return GameDataManager::Record<DailyUserData>()._DailyMission.FindMission(ObserveID());
    }
    bool HasLocalData() const override { return GetLocalData() != nullptr; }
    const ActionCondition& GetConfig() const override { return condition_; }

    void AdProgress(std::int64_t ad) override {
        if (const auto* const mission = GetLocalData()) {
            // Unlike achievements, a mission that has met its target goes on counting.
            SetProgress(Sum(mission->ProgressValue, ad));
        }
    }

    void SetProgress(std::int64_t count) override {
        auto* const mission = GetLocalData();
        // An unchanged count ends here, without an event or a save.
        if (mission == nullptr || mission->ProgressValue == count) {
            return;
        }
        mission->ProgressValue = count;
        // CheckProgress has to see the new value, so the assignment above must stay in front of
        // the broadcast.
        MEventCentre::Broadcast(MEventType::OnMissionProgressUpdate,
                                OnMissionProgressUpdateArgs{ObserveID(), mission->CheckProgress()});
        DailyMissionUserDatas::SaveData();
    }

    DailyMissionActionCondition condition_;
};

} // namespace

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
    // The event can carry the data of another record. Comparing addresses makes sure that only a
    // reset of the player's own current list leads to new observers.
    if (args.data == &GameDataManager::Record<DailyUserData>()._DailyMission) {
        // Without this, the old observers would stay in active_ beside the new ones and count each
        // action twice.
        Disarm();
        Arm();
    }
}

void DailyMissionObserver::Arm() {
    // Walks the whole table, not just today's missions, so that dots of missions no longer on the
    // list are put out as well.
    for (const DailyMissionCfg& cfg : GameDataManager::DailyMissionCfgs().DesList()) {
        // An award that was left lying yesterday is gone, and so is its dot.
        RedPointManager::Instance().Boradcast(RedPointGroup::MissionComplete, cfg.id(),
                                              api::Goals::Get().IsMissionClaimable(cfg.id()));
        active_.emplace_back(std::make_unique<DailyMissionObseverSimple>(cfg))->Init();
    }
}

void DailyMissionObserver::Disarm() {
    // The exchange leaves active_ empty at once, ready for Arm to fill it again.
    for (const auto& observer : std::exchange(active_, {})) {
        observer->DisInit();
    }
}

} // namespace cafe

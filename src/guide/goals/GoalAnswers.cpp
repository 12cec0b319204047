/*
 * Answers questions about goals and passes on reports of play, behind the api::Goals interface.
 * Whether an award can be claimed is worked out from the mission and achievement records at the
 * moment of asking. Receptions are counted here directly, while claimed goods go through
 * InGameStatisticsObserver, which picks the members out of them. The object holds no state of its
 * own, so its methods can be const although they change records.
 */
#include "api/Goals.h"
#include "config/tables/DailyMissionCfgs.h"
#include "core/Saturating.h"
#include "guide/goals/InGameStatistics.h"
#include "guide/goals/InGameStatisticsObserver.h"
#include "guide/missions/AchievementUserData.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {
namespace {

struct GoalAnswers final : api::Goals {
    bool IsMissionClaimable(std::string_view missionID) const override {
        auto* const mission = GameDataManager::Record<DailyUserData>()._DailyMission.FindMission(missionID);
        // The cheap refusals come first, so progress is checked only for a mission of today that
        // is unclaimed and still has a row in the table.
        return mission != nullptr && !mission->HasClaimAward &&
               GameDataManager::DailyMissionCfgs().FindConfig(missionID) != nullptr && mission->CheckProgress();
    }
    bool IsAchievementClaimable(std::string_view achievementID) const override {
        auto* const achievement = GameDataManager::Record<AchievementUserData>().Find(achievementID);
        // Asking can change the record: CheckProgress may set HasMeetCondition and cut the
        // progress to the target.
        return achievement != nullptr && !achievement->HasClaimAward && achievement->CheckProgress();
    }

    void OnReception() const override {
        auto& statistics = GameDataManager::Record<InGameStatistics>();
        statistics.receptionCusNum = Plus(statistics.receptionCusNum, 1);
        statistics.SaveData();
    }
    std::int64_t ReceptionCount() const override { return GameDataManager::Record<InGameStatistics>().receptionCusNum; }
    void OnClaimBringGoods(const std::vector<DefaultGoods>& goods) const override {
        InGameStatisticsObserver::OnClaimBringGoods(goods);
    }
    void OnClaimMOBAGameGoods(std::string_view mobaID, const std::vector<DefaultGoods>& awards) const override {
        InGameStatisticsObserver::OnClaimMOBAGameGoods(mobaID, awards);
    }
};
ANSWERS(Goals, GoalAnswers);

} // namespace
} // namespace cafe

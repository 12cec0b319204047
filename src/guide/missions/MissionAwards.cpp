/*
 * Hands out the goods of a finished goal, once. Each operation finds its goal by id, checks the
 * progress, sets the claimed mark, broadcasts the claim, gives the goods and saves last. The daily
 * one tells the player why it refuses, while the achievement one just returns false.
 */
#include "guide/missions/MissionAwards.h"

#include "config/tables/AchievementCfgs.h"
#include "config/tables/DailyMissionCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "goods/AwardHelper.h"
#include "guide/missions/AchievementUserData.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/UIManager.h"

namespace cafe {

bool GetDailyMissionAwardOperation::ClaimAwards() const {
    auto* const mission = GameDataManager::Record<DailyUserData>()._DailyMission.FindMission(missionID_);
    const DailyMissionCfg* const config = GameDataManager::DailyMissionCfgs().FindConfig(missionID_);
    if (mission == nullptr || config == nullptr || !mission->CheckProgress()) {
        UIManager::Refuse("Msg_Mission_NotComplete");
        return false;
    }
    // Tests and marks in one step: the first claim reads false and goes on, a second reads true
    // and stops before any goods are given.
    if (std::exchange(mission->HasClaimAward, true)) {
        UIManager::Refuse("Msg_Mission_HasComplete");
        return false;
    }
    MEventCentre::Broadcast(MEventType::OnMissionClaimAward, OnMissionClaimAwardArgs{missionID_});
    const std::vector<DefaultGoods> awards = GoodsFactory::Convert(config->awards());
    AwardHelper::GetAwardsByGoods(awards);
    UIManager::Award(AwardHelper::GetAwardsString(awards, "\n", " x"));
    DailyMissionUserDatas::SaveData();
    return true;
}

bool GetAchievementAwardsOperation::ClaimAwards() const {
    auto& record = GameDataManager::Record<AchievementUserData>();
    auto* const achievement = record.Find(achievementID_);
    // The exchange has to stand last. The earlier tests cut it off, so an achievement that isn't
    // finished is never marked as claimed.
    if (achievement == nullptr || !achievement->CheckProgress() || std::exchange(achievement->HasClaimAward, true)) {
        return false;
    }
    MEventCentre::Broadcast(MEventType::OnAchievementClaimAward, OnAchievementClaimAwardArgs{achievementID_});
    const std::vector<DefaultGoods> awards =
        GoodsFactory::Convert(GameDataManager::AchievementCfgs().FindConfig(achievementID_)->awards());
    AwardHelper::GetAwardsByGoods(awards);
    // Shows just the first of the goods, though all of them were given above.
    if (showMessage && !awards.empty()) {
        UIManager::Award(AwardHelper::ConvertToString(awards.front()));
    }
    record.SaveData();
    return true;
}

} // namespace cafe

/*
 * Pays out a mission's award and moves the chain on, provided the mission is the current one and
 * done. The mission is looked up once, in the constructor, but its turn is checked at each claim,
 * so the same operation no longer fits when the chain has moved on.
 */
#include "guide/chain/GetTutorialMissionAwardsOperation.h"

#include "config/tables/TutorialMissionCfgs.h"
#include "goods/AwardHelper.h"
#include "guide/chain/FuncButton_TutorialMission.h"
#include "guide/chain/TutorialMissionObservers.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "ui/UIManager.h"

namespace cafe {

GetTutorialMissionAwardsOperation::GetTutorialMissionAwardsOperation(std::string_view missionID)
    : missionCfg_(GameDataManager::TutorialMissionCfgs().FindConfig(missionID)) {}

bool GetTutorialMissionAwardsOperation::ClaimAwards() const {
    auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    // Compares addresses, not ids: both have to point to the same config entry.
    if (missionCfg_ != chain.Mission() || !chain.HasDone()) {
        return false;
    }
    SendStatistics();
    const std::vector<DefaultGoods> awards = GoodsFactory::Convert(missionCfg_->awards());
    AwardHelper::GetAwardsByGoods(awards);
    UIManager::Award(AwardHelper::ConvertToMsgListByGoods(awards));
    chain.NextMission();
    // Observers and buttons come after NextMission(), because they go by the mission that is
    // current then. Either button may be missing.
    GameObserverManager::Find<TutorialMissionObservers>()->ObserveCurrentMission();
    if (auto* const button = FuncButton_TutorialMission::Instance()) {
        button->UpdateActive();
    }
    if (auto* const button = FuncButton_TutorialMission2::Instance()) {
        button->UpdateActive();
    }
    return true;
}

void GetTutorialMissionAwardsOperation::SendStatistics() const {
    using Fresh = MStatisticsEnum::Fresh;
    using Level = MStatisticsEnum::TalkingDataLevel;
    struct Mark {
        int order;
        Level level;
        Fresh done;
        std::optional<Fresh> next;
    };
    // Only these orders are reported. Order 2 sends its level, its completion and the start of 6;
    // order 3 isn't listed and sends nothing; 7 has no successor to start.
    constexpr Mark kMarks[] = {
        {1, Level::完成引导任务序号1, Fresh::完成引导任务序号1, Fresh::完成引导任务序号2},
        {2, Level::完成引导任务序号2, Fresh::完成引导任务序号2, Fresh::完成引导任务序号6},
        {6, Level::完成引导任务序号6, Fresh::完成引导任务序号6, Fresh::完成引导任务序号7},
        {7, Level::完成引导任务序号7, Fresh::完成引导任务序号7, std::nullopt},
    };
    const Mark* const mark = std::ranges::find(kMarks, missionCfg_->order(), &Mark::order);
    if (mark == std::end(kMarks)) {
        return;
    }
    MStatistics::OnLevel(mark->level);
    MStatistics::OnMission_Fresh_Complete(mark->done);
    if (mark->next) {
        MStatistics::OnMission_Fresh_Start(*mark->next);
    }
}

} // namespace cafe

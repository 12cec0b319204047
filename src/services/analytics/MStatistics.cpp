/*
 * Turns a player's progress into analytics reports. Steps and missions are given a name, which
 * also serves as the key in the saves where something is told once, and then go to
 * `MStatisticsHelper`; some milestones also reach `TKAnalytics` or `Tracking`. Callers report most
 * progress themselves, but counts of members arrive through a listener on changes of the bag.
 * `Init` sets the account first, because levels are dropped without one.
 */
#include "services/analytics/MStatistics.h"

#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "services/analytics/MStatisticsHelper.h"
#include "services/analytics/TKAnalytics.h"
#include "services/analytics/Tracking.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/TempUserData.h"

namespace cafe {
namespace {

using MStatisticsEnum::Fresh;

template <class Mark>
std::string MarkName(Mark mark) {
    const std::string_view name = engine::EnumName(mark);
    // A value that has no name is told by its number, so a 7 without an enumerator becomes "7".
    return name.empty() ? std::to_string(static_cast<int>(mark)) : std::string(name);
}

std::string StepName(Fresh step) {
    return "新手引导_" + MarkName(step);
}

std::string SideQuestName(int missionOrder) {
    // Order 3 gives "支线任务_1003".
    return Format("支线任务_{0}", missionOrder + 1000);
}

// Four tutorial steps are counts of members. Only the highest that is reached is told.
class MemberMilestones final : public Singleton<MemberMilestones> {
public:
    void OnSingletonInit() override {
        MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(
            MEventType::OnBagGoodsItemCountChanged, {this, &MemberMilestones::OnBagGoodsItemCountChanged});
    }

private:
    void OnBagGoodsItemCountChanged(const OnBagGoodsItemCountChangedArgs& args) {
        struct Milestone {
            std::int64_t members;
            Fresh reached;
            std::optional<Fresh> next;
        };
        // Must stay sorted from high to low, as the loop stops at the first count that is reached.
        // With 260 members the step for 250 is completed and the one for 300 started; sorted the
        // other way, 260 would stop at 150.
        static constexpr Milestone kMilestones[] = {
            {300, Fresh::会员达到300, std::nullopt},
            {250, Fresh::会员达到250, Fresh::会员达到300},
            {200, Fresh::会员达到200, Fresh::会员达到250},
            {150, Fresh::会员达到150, Fresh::会员达到200},
        };
        if (args.goodsID != "goods_vip") {
            return;
        }
        for (const Milestone& milestone : kMilestones) {
            if (args.currentCount >= milestone.members) {
                // Told once, because this runs again at each change of the count, long after the
                // milestone was passed.
                MStatistics::OnMission_Fresh_Complete(milestone.reached, true);
                if (milestone.next) {
                    MStatistics::OnMission_Fresh_Start(*milestone.next, true);
                }
                return;
            }
        }
    }
};

} // namespace

AT_MOMENT(Prepare, [] { MemberMilestones::Instance(); }); // a game that begins anew has lost its listeners

void MStatistics::Init() {
    // The account doubles as the mark that this has run before.
    if (MStatisticsHelper::HasAccount()) {
        return;
    }
    MStatisticsHelper::TD_SetAcount();
    OnLevel(MStatisticsEnum::TalkingDataLevel::进入游戏);
    MemberMilestones::Instance();
}

void MStatistics::OnLevel(int level) {
    MStatisticsHelper::TD_Level(level);
}

// The mark is set before the caller sends its report. Since keys are built from enumerator names,
// renaming an enumerator makes its step count as untold, and it is told again.
bool MStatistics::SetLocalValueIfEmpty(const std::string& value) {
    auto& saved = GameDataManager::Record<TempUserData>();
    if (!saved.Get(value).empty()) {
        return false;
    }
    saved.Set(value, "1");
    return true;
}

// ---- tutorial steps

void MStatistics::OnMission_Fresh_Start(Fresh freshMissionType, bool onlySendOnce) {
    const std::string name = StepName(freshMissionType);
    // Without `onlySendOnce` the saves are neither read nor marked, so such a report doesn't use
    // up the single one.
    if (!onlySendOnce || SetLocalValueIfEmpty(name + "Start")) {
        MStatisticsHelper::TD_Mission_Begin(name);
    }
}

void MStatistics::OnMission_Fresh_Complete(Fresh freshMissionType, bool onlySendOnce) {
    const std::string name = StepName(freshMissionType);
    // A repeat also skips the end of the tutorial below, so with `onlySendOnce` that is passed on
    // a single time too.
    if (onlySendOnce && !SetLocalValueIfEmpty(name + "Complete")) {
        return;
    }
    MStatisticsHelper::TD_Mission_Complete(name);
    TKAnalytics::guide_complete(name, static_cast<int>(freshMissionType));
    if (freshMissionType == Fresh::结束新手引导) {
        OnGuideEnd();
    }
}

void MStatistics::OnGuideEnd() {
    Tracking::setEvent("event_9");
}

// ---- missions

void MStatistics::OnMission_Main_Start(Main mainMissionType) {
    // The key lacks the prefix that the report has. Adding it to the key would make missions that
    // were already told be told again.
    if (const std::string name = MarkName(mainMissionType); SetLocalValueIfEmpty(name + "Start")) {
        MStatisticsHelper::TD_Mission_Begin("主线任务_" + name);
    }
}

void MStatistics::OnMission_Main_Complete(Main mainMissionType) {
    if (const std::string name = MarkName(mainMissionType); SetLocalValueIfEmpty(name + "Complete")) {
        MStatisticsHelper::TD_Mission_Complete("主线任务_" + name);
    }
}

void MStatistics::OnMission_SideQuest_Start(const std::string& /*missionID*/, int missionOrder) {
    // No mark is kept for these, so each call is a report.
    MStatisticsHelper::TD_Mission_Begin(SideQuestName(missionOrder));
}

void MStatistics::OnMission_SideQuest_Complete(const std::string& /*missionID*/, int missionOrder) {
    MStatisticsHelper::TD_Mission_Complete(SideQuestName(missionOrder));
}

void MStatistics::MissionComplete(int order) {
    constexpr std::pair<int, const char*> kMilestones[] = {{20, "event_10"}, {35, "event_11"}, {50, "event_12"}};
    for (const auto& [milestone, event] : kMilestones) {
        // Only the exact order counts: 20 sends "event_10", while 21 sends nothing.
        if (order == milestone) {
            Tracking::setEvent(event);
        }
    }
}

// ---- films

void MStatistics::OnReward_Start(const std::string& adsName, std::string& TD_ChargeRequestID) {
    MStatisticsHelper::TD_Event("看广告得奖励", "触发方式", adsName);
    // The caller has to keep this id until the film ends and give it to `OnReward_Complete`, which
    // closes the order with it.
    TD_ChargeRequestID = MStatisticsHelper::TD_ChargeRequest(adsName);
}

void MStatistics::OnReward_Complete(const std::string& orderID, const std::string& adsName, bool isComplete) {
    MStatisticsHelper::TD_ChargeSuccess(orderID, adsName);
    // `isComplete` travels only in this event; the order above is closed either way.
    TKAnalytics::ad_end({{"ad_type", "Reward"}, {"view_reason", adsName}, {"view_complete", isComplete}});
}

// ---- habits

void MStatistics::OnClickNotification(int id) {
    MStatisticsHelper::TD_Event("通过通知进入游戏", "通知归因", id);
}

void MStatistics::OnClaimNotification() {
    MStatisticsHelper::TD_Event("开启通知", "通知", "1");
}

void MStatistics::OnEnterLadder() {
    MStatisticsHelper::TD_Event("天梯赛赛事", "比赛次数", "进行一场天梯赛");
}

} // namespace cafe

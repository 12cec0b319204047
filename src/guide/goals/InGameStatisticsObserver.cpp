/*
 * Keeps the counters of InGameStatistics up to date and saves the record after each change. Play
 * time comes from a repeating timer, picked up members from a hall event and closed films from the
 * advert player, all hooked up in Init and let go in Clear. Claimed goods arrive through static
 * calls instead. The sources of members share one helper, which is told by a member pointer which
 * counter to raise.
 */
#include "guide/goals/InGameStatisticsObserver.h"

#include "core/MEventCentre.h"
#include "core/Saturating.h"
#include "core/TimerManager.h"
#include "core/events/HallEvents.h"
#include "engine/time/Clock.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "guide/goals/InGameStatistics.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "startup/saves/SaveRecord.h"

#include <span>

namespace cafe {

SAVE_RECORD(InGameStatistics);
GAME_OBSERVER(InGameStatisticsObserver, 12);

namespace {

constexpr std::string_view kPlayTimeTimer = "InGameStatisticsObserver_PlayTime";
constexpr double kPlayTimeTick = 10;

// The caller picks the counter through source, so each origin of members needs no loop of its own.
// Goods of other kinds are passed over, and if there are no members at all, nothing is saved.
void CountMembers(std::int64_t InGameStatistics::*source, std::span<const DefaultGoods> goods) {
    auto& statistics = GameDataManager::Record<InGameStatistics>();
    for (const DefaultGoods& each : goods) {
        if (each.GetGoodsID() == GoodsID::ID_VIP) {
            statistics.*source = Plus(statistics.*source, each.Count());
            statistics.SaveData();
        }
    }
}

} // namespace

void InGameStatisticsObserver::Init() {
    // Must be set before the first tick, or that tick would add all the clock time since zero.
    gameTimeTimerStart_ = engine::Clock::Get().Real();
    TimerManager::Instance().AddTimerRepeat(kPlayTimeTimer, kPlayTimeTick,
                                            {this, &InGameStatisticsObserver::HandlePlayTime});
    MEventCentre::AddListener<OnPickUpDropNodeArgs>(this, MEventType::OnPickUpDropNode,
                                                    {this, &InGameStatisticsObserver::OnPickUpDropNode});
    AdsPlayManager::Reward().onAdsComplete.Add(this, &InGameStatisticsObserver::DoOnAdsPlayComplete);
}

void InGameStatisticsObserver::Clear() {
    TimerManager::Instance().Destroy(kPlayTimeTimer);
    MEventCentre::RemoveListener(this);
    AdsPlayManager::Reward().onAdsComplete.RemoveOwner(this);
}

void InGameStatisticsObserver::HandlePlayTime() {
    const double now = engine::Clock::Get().Real();
    auto& statistics = GameDataManager::Record<InGameStatistics>();
    // The exchange hands out the old start and stores now in one step, so that spans join without
    // gap or overlap. With a start of 100 and now at 110.5, it adds 10.5 and the next span begins
    // at 110.5.
    statistics.onLineTimeTotal += static_cast<float>(now - std::exchange(gameTimeTimerStart_, now));
    statistics.SaveData();
}

void InGameStatisticsObserver::DoOnAdsPlayComplete(const std::string&) {
    auto& statistics = GameDataManager::Record<InGameStatistics>();
    statistics.watchAdsCount = Plus(statistics.watchAdsCount, 1);
    statistics.SaveData();
}

void InGameStatisticsObserver::OnPickUpDropNode(const OnPickUpDropNodeArgs& args) {
    // A drop is a single item, so it is passed as a span of length one.
    CountMembers(&InGameStatistics::pickVipInHall, {&args.goods, 1});
}

void InGameStatisticsObserver::OnClaimBringGoods(const std::vector<DefaultGoods>& goods) {
    CountMembers(&InGameStatistics::claimVipBySpCus, goods);
}

void InGameStatisticsObserver::OnClaimMOBAGameGoods(std::string_view mobaID, const std::vector<DefaultGoods>& awards) {
    CountMembers(&InGameStatistics::claimVipByESportsMatch, awards);
    SendStatistics(mobaID);
}

void InGameStatisticsObserver::SendStatistics(std::string_view mobaID) {
    // The level of the first match in the list. Each step of the loop raises it by one, so
    // match_1003 reports this value plus 2. The order of the ids must therefore follow the order
    // of the levels, and an id that isn't listed reports nothing.
    int level = static_cast<int>(MStatisticsEnum::TalkingDataLevel::获得县内比赛冠军);
    for (const std::string_view match :
         {"match_1001", "match_1002", "match_1003", "match_1004", "match_1005", "match_1006", "match_1007"}) {
        if (match == mobaID) {
            MStatistics::OnLevel(level);
        }
        ++level;
    }
}

} // namespace cafe

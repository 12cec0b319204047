/*
 * Starts the event analytics and brings events to `EventClient`. `Init` turns on the automatic
 * events and plans `FirstEvent`, which adds the channel to later events; the player's possessions
 * and ranks come from `DynamicProp`, which is set at the Ready moment and taken away at TearDown.
 * `Track` queues an event for the main thread, the one `EventClient` has to be used on, and `Send`
 * does the rest there.
 */
#include "services/analytics/TKAnalytics.h"

#include "api/Computers.h"
#include "api/Goods.h"
#include "api/Matches.h"
#include "api/Street.h"
#include "core/BuildSetting.h"
#include "core/LLog.h"
#include "platform/DelayCallAction.h"
#include "platform/Loom.h"
#include "services/analytics/AnalyticsSetting.h"
#include "services/analytics/EventClient.h"
#include "startup/Moments.h"

// Starting and sending. The events themselves are in TKAnalyticsEvents.cpp.
namespace cafe {
namespace {

// `EventClient::Track` calls this for each event, so it has to stay cheap, and the figures are
// those of the moment of sending.
Properties DynamicProp() {
    const api::Goods& bag = api::Goods::Get();
    return {
        {"diamond", bag.GetGoodsCount("goods_diamond")},      {"money", bag.GetGoodsCount("goods_gold")},
        {"gold_coin", bag.GetGoodsCount("goods_coin")},       {"rune_fragment", bag.GetGoodsCount("goods_mobadebris")},
        {"circuit_board", bag.GetGoodsCount("goods_chip")},   {"vips", bag.GetGoodsCount("goods_vip")},
        {"match_ce", api::Matches::Get().BattlePointTotal()}, {"performace", api::Computers::Get().RunScore()},
        {"shop_level", api::Street::Get().Level()},           {"ladder_rank", api::Matches::Get().Ranking()},
    };
}

} // namespace

AT_MOMENT(Ready, &TKAnalytics::SetDynamicSuperProperties);
// Asking now would read the old game's records again, before the cloud's have come.
AT_MOMENT(TearDown, [] { EventClient::Instance().SetDynamicSuperProperties({}); });

void TKAnalytics::Init() {
    TKAnalytics& self = Instance();
    const std::string label = channel();
    Log::i("== TKAnalytics 渠道 " + label);
    EventClient::Instance().EnableAutoTrack(EventClient::kAll, {{"channel", label}});
    DelayCallAction::DelayAction(1, {&self, &TKAnalytics::FirstEvent});
    self.isInit_ = true;
}

std::string TKAnalytics::channel() {
    return AnalyticsSetting::Read().ThisPackage().channel;
}

void TKAnalytics::FirstEvent() {
    EventClient& client = EventClient::Instance();
    // Set before the event below, which would otherwise go out without the channel.
    client.SetSuperProperties({{"channel", channel()}});
    // The device's own id is the check id, so a receiver can keep one such event per id.
    client.TrackFirst("DEVICE_FIRST", {{"AppStart", "1"}}, client.GetDistinctId());
    Log::i("==数数 ThinkingAnalytics AppStart");
    first_login_time();
}

void TKAnalytics::SetDynamicSuperProperties() {
    EventClient::Instance().SetDynamicSuperProperties(&DynamicProp);
}

void TKAnalytics::Track(std::string eventName, Properties properties) {
    // The event's own properties are fixed now, the dynamic ones when the queue runs. `mutable`
    // lets the captured values be moved out instead of copied.
    Loom::QueueOnMainThread([eventName = std::move(eventName), properties = std::move(properties)]() mutable {
        Send(std::move(eventName), std::move(properties));
    });
}

void TKAnalytics::Send(std::string eventName, Properties properties) {
    if (BuildSetting::IsDB()) {
        // Has to come before the move below, which leaves name and properties without their
        // contents.
        Log::i("==数数上报:" + eventName + " : " + PropertiesJson(properties));
    }
    EventClient::Instance().Track(std::move(eventName), std::move(properties));
}

} // namespace cafe

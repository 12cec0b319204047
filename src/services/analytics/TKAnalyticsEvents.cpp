#include "engine/time/Clock.h"
#include "services/analytics/AnalyticsGA.h"
#include "services/analytics/EventClient.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/store/KvData.h"

// The name and the properties of each event.
namespace cafe {
namespace {

UtcTime UtcNow() {
    return {engine::Clock::Get().Utc()};
}

Properties ResourceProperties(const ResourceChange& rc) {
    return {
        {"resource_type", rc.resource_type},           {"resource_id", rc.resource_id},
        {"resource_name", rc.resource_name},           {"change_num", rc.change_num},
        {"change_before", rc.change_before},           {"change_after", rc.change_after},
        {"change_reason_type", rc.change_reason_type}, {"change_reason_detail", rc.change_reason_detail},
    };
}

void TrackMatchEnd(const MatchLog& log, const Properties& opponent) {
    if (log.match_type.empty()) {
        return;
    }
    Properties properties{
        {"match_type", log.match_type}, {"match_round", log.match_round}, {"match_result", log.match_result}};
    properties.insert(properties.end(), opponent.begin(), opponent.end());
    int stage = 0;
    for (const std::string* const result :
         {&log.stage1_result, &log.stage2_result, &log.stage3_result, &log.stage4_result}) {
        ++stage;
        if (!result->empty()) {
            properties.emplace_back(Format("stage{}_result", stage), *result);
        }
    }
    TKAnalytics::Track("end_match", std::move(properties));
}

} // namespace

// ---- coming and going

void TKAnalytics::first_login_time() {
    EventClient::Instance().UserSetOnce({{"register_time", UtcNow()}});
    EventClient::Instance().UserSet({{"last_login_time", UtcNow()}});
    Track("login", {{"login", 1}});
}

void TKAnalytics::register_event() {
    Track("register", {{"register", 1}});
}

void TKAnalytics::Login_events() {
    Track("Login_events", {{"Login_events", 1}});
}

void TKAnalytics::ta_app_end() {
    Send("ta_app_end", {{"ta_app_end", 1}}); // at once: there is no later frame
}

// ---- tutorials and missions

void TKAnalytics::guide_complete(Text Name, int guideID) {
    Track("guide_complete", {{"guide_type", "guide"}, {"guide_id", guideID}, {"guide_name", Name}});
}

void TKAnalytics::main_complete(Text Name) {
    Track("main_mission", {{"main_mission_name", Name}});
}

void TKAnalytics::branch_10_complete() {
    Track("branch_mission_10", {{"branch_mission_name", "支线任务10"}});
}

void TKAnalytics::branch_20_complete() {
    Track("branch_mission_20", {{"branch_mission_name", "支线任务20"}});
}

void TKAnalytics::branch_40_complete() {
    Track("branch_mission_40", {{"branch_mission_name", "支线任务40"}});
}

void TKAnalytics::branch_80_complete() {
    Track("branch_mission_80", {{"branch_mission_name", "支线任务80"}});
}

void TKAnalytics::branch_complete(Text Name) {
    Track("branch_mission", {{"branch_mission_name", Name}});
}

void TKAnalytics::task_completed(Text task_type, Text task_id) {
    Track("task_completed", {{"task_type", task_type}, {"task_id", task_id}});
}

// ---- buying and spending

void TKAnalytics::enter_store(Text enter) {
    Track("enter_store", {{"enter", enter}});
}

void TKAnalytics::order_start(Text goods_id, Text goods_name, Text goods_price) {
    Track("order_start", {{"goods_id", goods_id}, {"goods_name", goods_name}, {"goods_price", goods_price}});
}

void TKAnalytics::order_end(Text order_id, Text goods_id, Text goods_name, Text goods_price, bool is_first_pay) {
    Track("order_end", {{"order_id", order_id},
                        {"goods_id", goods_id},
                        {"goods_name", goods_name},
                        {"goods_price", goods_price},
                        {"is_first_pay", is_first_pay}});
}

void TKAnalytics::chip_convert(Text chip_num, Text goods_name, Text get_num) {
    const bool isFirst = KvData::GetInt(goods_name, 0) == 0;
    KvData::SetInt(goods_name, 1);
    Track("chip_convert",
          {{"chip_num", chip_num}, {"goods_name", goods_name}, {"get_num", get_num}, {"is_first_pay", isFirst}});
}

void TKAnalytics::resource_get(const ResourceChange& rc) {
    Track("resource_get", ResourceProperties(rc));
}

void TKAnalytics::resource_cost(const ResourceChange& rc) {
    Track("resource_cost", ResourceProperties(rc));
}

// ---- adverts

void TKAnalytics::show_button(Text view_reason) {
    Track("show_button", {{"view_reason", view_reason}});
}

void TKAnalytics::click_button(Text view_reason) {
    Track("click_button", {{"view_reason", view_reason}});
}

void TKAnalytics::first_ad_time() {
    EventClient::Instance().UserSetOnce({{"first_ad_time", UtcNow()}});
}

void TKAnalytics::total_ad_num() {
    EventClient::Instance().UserAdd({{"total_ad_num", 1}});
}

void TKAnalytics::ad_start(Properties properties) {
    Track("ad_start", std::move(properties));
    EventClient::Instance().TimeEvent("ad_end");
}

void TKAnalytics::ad_end(Properties properties) {
    Track("ad_end", std::move(properties));
}

void TKAnalytics::tap_ad(Text view_reason) {
    Track("tap_ad", {{"view_reason", view_reason}});
}

void TKAnalytics::ad_ecpm(Text view_reason) {
    Track("ad_ecpm", {{"view_ecpm", view_reason}});
}

void TKAnalytics::adNetworkName(Properties properties) {
    Track("ironSrouce_ARM", std::move(properties));
}

void TKAnalytics::adNetworkInterstitial(Properties properties) {
    Track("ironSrouce_Interstitial", std::move(properties));
}

// ---- games and matches

void TKAnalytics::start_game(Text game_type) {
    KvData::SetInt(game_type + "baidu_start_game", 1);
    Track("start_game", {{"game_type", game_type}});
    EventClient::Instance().TimeEvent("end_game");
}

void TKAnalytics::end_game(Text game_type, Text game_score, Text /*get_items*/) {
    KvData::SetInt(game_type + "baidu_end_game", 1);
    Track("end_game", {{"game_type", game_type}, {"game_score", game_score}});
}

void TKAnalytics::start_match(Text match_type, Text match_round) {
    Track("start_match", {{"match_type", match_type}, {"match_round", match_round}});
    EventClient::Instance().TimeEvent("end_match");
}

void TKAnalytics::end_match(const MatchLog& matchLog) {
    TrackMatchEnd(matchLog, {});
}

void TKAnalytics::end_match2(const MatchLog& matchLog) {
    TrackMatchEnd(matchLog, {{"opponent_nickname", matchLog.opponent_nickname},
                             {"opponent_power", matchLog.opponent_power},
                             {"opponent_rank", matchLog.opponent_rank}});
}

// ---- growing

void TKAnalytics::new_part(Text performance, Text circuit_board_num) {
    Track("new_part", {{"performance", performance}, {"circuit_board_num", circuit_board_num}});
}

void TKAnalytics::buy_brach(Text /*brach_id*/, Text brach_type, Text brach_name) {
    Track("buy_brach", {{"brach_type", brach_type}, {"brach_name", brach_name}});
}

void TKAnalytics::staff_get(Text staff_type, Text staff_id) {
    Track("staff_get", {{"staff_type", staff_type}, {"staff_id", staff_id}});
}

void TKAnalytics::staff_levelup(Text staff_type, Text staff_id, Text before_level, Text after_level) {
    Track("staff_levelup", {{"staff_type", staff_type},
                            {"staff_id", staff_id},
                            {"before_level", before_level},
                            {"after_level", after_level}});
}

void TKAnalytics::pc_levelup(Text part_id, Text before_level, Text after_level, Text performance) {
    Track("pc_levelup", {{"part_id", part_id},
                         {"before_level", before_level},
                         {"after_level", after_level},
                         {"performance", performance}});
}

void TKAnalytics::branch_levelup(Text brach_id, Text before_level, Text after_level) {
    Track("branch_levelup", {{"brach_id", brach_id}, {"before_level", before_level}, {"after_level", after_level}});
}

void TKAnalytics::match_area_levelup(Text area_id, Text before_level, Text after_level) {
    Track("match_area_levelup", {{"area_id", area_id}, {"before_level", before_level}, {"after_level", after_level}});
}

void TKAnalytics::buy_bar_game(Text bar_game_id) {
    Track("buy_bar_game", {{"bar_game_id", bar_game_id}});
}

void TKAnalytics::buy_bar_item(Text bar_item_id) {
    Track("buy_bar_item", {{"bar_item_id", bar_item_id}});
}

void TKAnalytics::speed_up(Text duration) {
    Track("speed_up", {{"duration", duration}});
}

// ---- failures

void TKAnalytics::dataExc(Text key, Text value) {
    Track("data_exc", {{key, value}});
}

void TKAnalytics::CosExc(Text key, Text value) {
    Track("cos_exc", {{key, value}});
    AnalyticsGA::OnEvent("cos_exc", {{key, value}});
}

} // namespace cafe

#pragma once

#include "core/Singleton.h"
#include "services/analytics/Properties.h"

namespace cafe {

struct ResourceChange {
    std::string resource_type, resource_id, resource_name;
    std::string change_num, change_before, change_after;
    std::string change_reason_type, change_reason_detail;
};

struct MatchLog {
    std::string match_type, match_round;
    std::string stage1_result, stage2_result, stage3_result, stage4_result;
    std::string match_result;
    std::string opponent_id, opponent_nickname, opponent_power, opponent_rank;
};

// Event analytics: what players do, as named events with properties. Each event has an operation of its own, so that
// its name and keys are spelled in one place; the reports that are made of them rely on these spellings.
class TKAnalytics final : public Singleton<TKAnalytics> {
public:
    static constexpr bool kOutlivesGame = true;
    using Text = const std::string&;

    static void Init();
    static bool isInit() { return Instance().isInit_; }
    // Where this copy of the game was handed out.
    static std::string channel();
    // From now on, until the game ends, every event also tells what the player owns and how far he is.
    static void SetDynamicSuperProperties();

    // Any thread. The event is sent on the main thread, in a later frame.
    static void Track(std::string eventName, Properties properties = {});

    // ---- coming and going
    static void first_login_time();
    static void register_event(); // the real-name step has ended
    static void Login_events();
    static void ta_app_end();

    // ---- tutorials and missions
    static void guide_complete(Text Name, int guideID);
    static void main_complete(Text Name);
    static void branch_10_complete();
    static void branch_20_complete();
    static void branch_40_complete();
    static void branch_80_complete();
    static void branch_complete(Text Name);
    static void task_completed(Text task_type, Text task_id);

    // ---- buying and spending
    static void enter_store(Text enter);
    static void order_start(Text goods_id, Text goods_name, Text goods_price);
    static void order_end(Text order_id, Text goods_id, Text goods_name, Text goods_price, bool is_first_pay);
    static void chip_convert(Text chip_num, Text goods_name, Text get_num);
    static void resource_get(const ResourceChange& rc);
    static void resource_cost(const ResourceChange& rc);

    // ---- adverts
    static void show_button(Text view_reason); // a screen that offers a film has opened
    static void click_button(Text view_reason);
    static void first_ad_time();
    static void total_ad_num();
    static void ad_start(Properties properties); // the next "ad_end" tells how long it took
    static void ad_end(Properties properties);
    static void tap_ad(Text view_reason);
    static void ad_ecpm(Text view_reason);
    static void adNetworkName(Properties properties);
    static void adNetworkInterstitial(Properties properties);

    // ---- games and matches; an end tells how long ago its start was
    static void start_game(Text game_type);
    static void end_game(Text game_type, Text game_score, Text get_items);
    static void start_match(Text match_type, Text match_round);
    static void end_match(const MatchLog& matchLog);  // nothing without a `match_type`
    static void end_match2(const MatchLog& matchLog); // the same, with the opponent

    // ---- growing
    static void new_part(Text performance, Text circuit_board_num);
    static void buy_brach(Text brach_id, Text brach_type, Text brach_name);
    static void staff_get(Text staff_type, Text staff_id);
    static void staff_levelup(Text staff_type, Text staff_id, Text before_level, Text after_level);
    static void pc_levelup(Text part_id, Text before_level, Text after_level, Text performance);
    static void branch_levelup(Text brach_id, Text before_level, Text after_level);
    static void match_area_levelup(Text area_id, Text before_level, Text after_level);
    static void buy_bar_game(Text bar_game_id);
    static void buy_bar_item(Text bar_item_id);
    static void speed_up(Text duration);

    // ---- failures: of the saves, of the cloud
    static void dataExc(Text key, Text value);
    static void CosExc(Text key, Text value);

private:
    void FirstEvent();
    static void Send(std::string eventName, Properties properties);

    bool isInit_ = false;
};

} // namespace cafe

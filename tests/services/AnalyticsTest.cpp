/*
 * Checks what the game tells its analytics, from the single event up to the choice of channel and
 * keys. Calls go through MStatistics, TKAnalytics or Reports and end as lines in AnalyticsLog,
 * which the tests compare as text. Told runs one frame first, because events of other threads are
 * sent only then, and taking the lines empties the log. Progress, first purchases and marks are
 * remembered between calls, so the order of the steps within a test matters.
 */
#include "../QuietCafe.h"
#include "../core/CoreWorld.h"

#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/files/Bundles.h"
#include "platform/AndroidJavaClassMgr.h"
#include "platform/Reports.h"
#include "platform/Settings.h"
#include "services/analytics/AnalyticsLog.h"
#include "services/analytics/AnalyticsSetting.h"
#include "services/analytics/AnalyzeInit.h"
#include "services/analytics/ConversionTrackers.h"
#include "services/analytics/MStatistics.h"
#include "services/analytics/MStatisticsHelper.h"
#include "services/analytics/TKAnalytics.h"
#include "services/analytics/ThinkingRun.h"
#include "services/analytics/Tracking.h"
#include "services/testpanel/Test.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/TempUserData.h"

#include <regex>
#include <thread>

namespace cafe {
namespace {

class AnalyticsTest : public CoreWorld {
protected:
    using Fresh = MStatistics::Fresh;
    using Main = MStatistics::Main;
    struct Call {
        std::function<void()> make;
        const char* told;
    };

    // Has a package id, and keeps the texts of its alerts.
    struct Phone final : AndroidJavaClassMgr {
        // Static, so that the alerts can be read without the phone, which AndroidJavaClassMgr
        // owns. They outlive a test, hence the clear() in the constructor.
        inline static std::string alerts;
        std::string GetPackageName() override { return "org.cafe.toutiao002"; }
        void ShowAlert(const std::string&, const std::string& text, const std::string&, const std::string&) override {
            alerts += text + "|";
        }
    };

    AnalyticsTest() {
        EXPECT_TRUE(engine::Bundles::Get().LoadNow("resources"));
        SLTools::Init();
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
        Clock().SetUtc(1'800'000'000);
        // With no listener, reports wait until a test starts the analytics. Those still waiting
        // from earlier tests are thrown away next.
        Reports::Join(nullptr);
        Reports::TakeWaiting();
        AnalyticsLog::Take();
        Phone::alerts.clear();
    }
    // Takes a test's Phone out again, so that the next test doesn't inherit its package id.
    ~AnalyticsTest() override { AndroidJavaClassMgr::Use(nullptr); }

    // What was told until the next frame.
    std::string Told(bool withCommon = false) {
        Frames(1);
        std::string told;
        for (const std::string& line : AnalyticsLog::TakeLines(withCommon)) {
            told += (told.empty() ? "" : "; ") + line;
        }
        return told;
    }
    // Each step builds on what the earlier ones left behind, so steps can't be moved or left out
    // freely.
    void ExpectInTurn(const std::vector<Call>& calls) {
        for (const Call& call : calls) {
            call.make();
            EXPECT_EQ(Told(), call.told) << "call " << &call - calls.data();
        }
    }
};

// ---- events

TEST_F(AnalyticsTest, EventsWithARuleOfTheirOwn) {
    // The fourth value, the result of stage 2, is empty, and so stage2_result is missing from both
    // events. An empty log sends no event at all.
    MatchLog match{"ladder", "2", "won", "", "lost", "won", "win", "id7", "Li", "900", "31"};
    ExpectInTurn({
        {[] { TKAnalytics::chip_convert("5", "fan", "1"); },
         "chip_convert chip_num=5 goods_name=fan get_num=1 is_first_pay=true"},
        {[] { TKAnalytics::chip_convert("5", "fan", "1"); },
         "chip_convert chip_num=5 goods_name=fan get_num=1 is_first_pay=false"},
        {[] { TKAnalytics::chip_convert("5", "case", "1"); },
         "chip_convert chip_num=5 goods_name=case get_num=1 is_first_pay=true"},
        {[] { TKAnalytics::end_match({}); }, ""},
        {[&] { TKAnalytics::end_match(match); }, "end_match match_type=ladder match_round=2 match_result=win "
                                                 "stage1_result=won stage3_result=lost stage4_result=won"},
        {[&] { TKAnalytics::end_match2(match); },
         "end_match match_type=ladder match_round=2 match_result=win opponent_nickname=Li opponent_power=900 "
         "opponent_rank=31 stage1_result=won stage3_result=lost stage4_result=won"},
        {[] { TKAnalytics::start_game("archer"); }, "start_game game_type=archer"},
        {[&] {
             // Together with the frames that Told runs, this makes about 90 frames, or 1.5 s at 60
             // a second. The end uses the start up: a second end_game has no duration.
             Frames(88);
             TKAnalytics::end_game("archer", "40", "coins");
         },
         "end_game game_type=archer game_score=40 #duration=1.5"},
        {[] { TKAnalytics::end_game("archer", "40", "coins"); }, "end_game game_type=archer game_score=40"},
    });
}

TEST_F(AnalyticsTest, AnEventOfAnyThreadIsSentInALaterFrameWithWhatThePlayerOwnsThen) {
    struct Bag : quiet::Goods {
        std::int64_t GetGoodsCount(std::string_view id) const override { return id == "goods_gold" ? coins : 0; }
        std::int64_t coins = 1;
    };
    api::StandIn<Bag> bag;
    api::StandIn<quiet::Matches> noTeam;
    TKAnalytics::Init();
    // With the frame in Told this is 59, just short of a second after Init. The login events come
    // out once that second is over.
    Frames(58);
    EXPECT_EQ(Told(true), "auto_track events=51 | channel=corvel");
    Frames(2);
    const std::string first = Told();
    // The id and the login time differ from run to run, so only their form is checked. The dot in
    // 08:00:0. stands for the last digit of the seconds.
    EXPECT_TRUE(std::regex_match(first, std::regex("DEVICE_FIRST AppStart=1 #first_check_id=[0-9a-fA-F]{32}; "
                                                   "user_setOnce register_time=2027-01-15T08:00:0.Z; "
                                                   "user_set last_login_time=.*; login login=1")))
        << first;

    TKAnalytics::SetDynamicSuperProperties();
    std::thread([] { TKAnalytics::speed_up("60"); }).join();
    EXPECT_TRUE(AnalyticsLog::Take().empty());
    // Changed after the event was made but before the frame that sends it. The event carries the
    // new sum, so the properties are read on sending; the sum is also too large for 32 bits.
    bag.coins = 5'000'000'000;
    EXPECT_EQ(Told(true),
              "speed_up duration=60 | channel=corvel diamond=0 money=5000000000 gold_coin=0 rune_fragment=0 "
              "circuit_board=0 vips=0 match_ce=0 performace=0 shop_level=1 ladder_rank=2147483647");

    // From here on events carry only the channel, though the bag still exists.
    Moments::Tell(Moment::TearDown);
    TKAnalytics::speed_up("60");
    EXPECT_EQ(Told(true), "speed_up duration=60 | channel=corvel");
}

TEST_F(AnalyticsTest, ReportsFromBelowWaitForTheAnalyticsAndOnlyTheLatestEventsAreKept) {
    std::thread([] { Reports::Failure("存档异常", "触发条件", "early"); }).join();
    EXPECT_EQ(Told(), "");
    // Init also sends what was reported before it, ahead of anything newer.
    ThinkingRun::Init();
    std::thread([] { Reports::Deed("分享好友", "分享方式", "late"); }).join();
    EXPECT_EQ(Told(), "存档异常 触发条件=early; 分享好友 分享方式=late");

    // No frame runs before the lines are taken: events of the game's own thread are already in the
    // log. The oldest are dropped, and number 2499 is still the last.
    for (int i = 0; i < 2500; ++i) {
        MStatistics::OnClickNotification(i);
    }
    const std::vector<std::string> kept = AnalyticsLog::TakeLines();
    EXPECT_EQ(kept.size(), AnalyticsLog::kKept);
    EXPECT_EQ(kept.back(), "通过通知进入游戏 通知归因=2499");
}

// ---- how far players come

TEST_F(AnalyticsTest, LevelsOnlyRiseAndMarksAreToldOnce) {
    const auto members = [](const char* id, std::int64_t count) {
        return [=] {
            MEventCentre::Broadcast(MEventType::OnBagGoodsItemCountChanged,
                                    OnBagGoodsItemCountChangedArgs{id, 0, count});
        };
    };
    // A level told before Init is lost, as Init then starts at 1; later a lower level than the
    // known one is ignored. Main{77} has no name, so its number stands in, and side quest 5
    // becomes 1005. Completing 漫画 is told once, but starting 捡钱 is told each time. A step from 149
    // to 260 members passes the mark of 250 and begins the one of 300, which 299 doesn't reach.
    ExpectInTurn({
        {[] { MStatistics::OnLevel(2); }, ""}, // nobody has an account yet
        {&MStatistics::Init, "level level=1"},
        {&MStatistics::Init, ""},
        {[] { MStatistics::OnLevel(5); }, "level level=5"},
        {[] { MStatistics::OnLevel(3); }, ""},
        {[] { MStatistics::OnMission_Main_Complete(Main::漫画); }, "mission_complete id=主线任务_漫画"},
        {[] { MStatistics::OnMission_Main_Complete(Main::漫画); }, ""},
        {[] { MStatistics::OnMission_Main_Start(Main{77}); }, "mission_begin id=主线任务_77"},
        {[] { MStatistics::OnMission_Fresh_Start(Fresh::捡钱); }, "mission_begin id=新手引导_捡钱"},
        {[] { MStatistics::OnMission_Fresh_Start(Fresh::捡钱); }, "mission_begin id=新手引导_捡钱"},
        {[] { MStatistics::OnMission_Fresh_Complete(Fresh::结束新手引导); },
         "mission_complete id=新手引导_结束新手引导; tracker event=event_9; "
         "guide_complete guide_type=guide guide_id=9 guide_name=新手引导_结束新手引导"},
        {[] { MStatistics::OnMission_SideQuest_Start("any", 5); }, "mission_begin id=支线任务_1005"},
        {[] { MStatistics::MissionComplete(34); }, ""},
        {[] { MStatistics::MissionComplete(35); }, "tracker event=event_11"},
        {members("goods_gold", 260), ""},
        {members("goods_vip", 149), ""},
        {members("goods_vip", 260), "mission_complete id=新手引导_会员达到250; mission_begin id=新手引导_会员达到300; "
                                    "guide_complete guide_type=guide guide_id=23 guide_name=新手引导_会员达到250"},
        {members("goods_vip", 299), ""},
    });
    // Marks are kept in the player's save, under the mission's name with Complete or Start behind
    // it.
    const auto& saved = GameDataManager::Record<TempUserData>();
    EXPECT_EQ(saved.Get("漫画Complete"), "1");
    EXPECT_EQ(saved.Get("新手引导_会员达到300Start"), "1");
    EXPECT_EQ(saved.Get("TD_LevelCache"), "5");
}

TEST_F(AnalyticsTest, AFilmIsCountedLikeAPurchase) {
    static std::string converted;
    MStatisticsHelper::conversionManager = [](const std::string& id, const Properties& properties) {
        converted = id + PropertiesJson(properties);
    };
    std::string order;
    MStatistics::OnReward_Start("skin", order);
    // The hook is shared by all tests, so it is taken out at once. OnReward_Start alone has filled
    // converted.
    MStatisticsHelper::conversionManager = nullptr;
    // OnReward_Start wrote the order, and passing it on ties the two charge events together. The
    // film wasn't seen to the end, which shows only in view_complete; charge_success is told all
    // the same.
    MStatistics::OnReward_Complete(order, "skin", false);
    EXPECT_TRUE(std::regex_match(order, std::regex("[0-9a-fA-F]{32}-1800000000-[0-9]{1,5}"))) << order;
    EXPECT_EQ(Told(), Format("看广告得奖励 触发方式=skin; charge_request order={0} content=skin amount=1 currency=CNY "
                             "virtual_amount=1 payment=AliPay; charge_success order={0}; "
                             "ad_end ad_type=Reward view_reason=skin view_complete=false",
                             order));
    EXPECT_EQ(converted, R"(cv_lookAd{"chufafangshi":"skin"})");
}

// ---- settings

TEST_F(AnalyticsTest, ThePackageChoosesTheChannelAndTheTrackersKey) {
    const AnalyticsSetting setting{"", "", "org.cafe", "main", "two", "three", "apple"};
    struct Case {
        const char* package;
        bool isiOS;
        const char *channel, *key;
    };
    // The part behind the main package id names the channel. The bare id counts as toutiao001, and
    // an unknown ending such as kesq becomes a channel without a key. A package outside the main
    // id is corvel whatever its ending, and on iOS the package plays no part.
    const Case cases[] = {
        {"org.cafe", false, "toutiao001", "main"},
        {"org.cafe.toutiao002", false, "toutiao002", "two"},
        {"org.cafe.toutiao003", false, "toutiao003", "three"},
        {"org.cafe.kesq", false, "kesq", ""},
        {"org.other.kesq", false, "corvel", ""},
        {"org.cafe", true, "ios", "apple"},
    };
    for (const Case& each : cases) {
        const AnalyticsSetting::Package package = setting.FindPackage(each.package, each.isiOS);
        EXPECT_EQ(package.channel, each.channel);
        EXPECT_EQ(package.trackerKey, each.key) << each.channel;
    }
}

TEST_F(AnalyticsTest, OnlyWhatIsSetUpAndBuiltInStartsAndNoKeyIsShown) {
    AndroidJavaClassMgr::Use(std::make_unique<Phone>());
    Tracking::Start();
    AnalyzeInit::Init();
    EXPECT_EQ(Told(), "");

    // The Phone's package ends in toutiao002, so trackerKey002 is the key that counts, and the
    // tracker starts with that channel.
    Settings::Instance().Set("Analytics",
                             R"({"projectId": "SECRET", "mainPackageId": "org.cafe", "trackerKey002": "SECRET"})");
    Settings::Instance().Set("VexSDK/Android/GooglePlay/AnalyzeAsset",
                             R"({"TalkingDataAppId": "SECRET", "UmengAppKey": "SECRET", "BDActionAppName": "cafe"})");
    AnalyzeInit::Init();
    GDTActionTrackAdapter::Init();
    BDTrackAdapter::Init();
    EXPECT_TRUE(Logged("===未设置 [TalkingData] 宏定义 跳过加载"));
    EXPECT_EQ(Phone::alerts, "你配置了友盟统计ID,但是你没有使用宏定义|你配置 [数说] 归因[ID],但是你没有使用[宏定义]|");

    // Opens the log fully, so that the search for SECRET below covers as much text as possible. It
    // is closed again because the switch would affect later tests.
    Log::SetForceOpenLog(true);
    ThinkingRun::Init();
    Tracking::Start();
    AnalyzeInit::TalkingDataInit(true);
    Log::SetForceOpenLog(false);
    const std::string told = Told(true);
    EXPECT_TRUE(told.starts_with("tracker channel=toutiao002; game_analytics channel=C_GooglePlay; account ")) << told;
    EXPECT_EQ((told + TakeLog()).find("SECRET"), std::string::npos);
}

using TrackerButtonsTest = CoreWorld;

// For developers.
TEST_F(TrackerButtonsTest, TellWhatTheyArePressedFor) {
    Log::SetForceOpenLog(true);
    for (int i = 0; i < 3; ++i) {
        cafe::Test::Instance().Btn_updateLevelEvent();
    }
    // Button 13 reports a share; 14 and -1 have nothing behind them and must pass without a line.
    for (const int button : {13, 14, -1}) {
        cafe::Test::Instance().Btn_GDTActionTrack(button);
    }
    Log::SetForceOpenLog(false);
    std::string told = TakeLog();
    std::erase(told, '\n');
    EXPECT_EQ(told, R"(==bdtrack level {"level":1}==bdtrack level {"level":2}==bdtrack level {"level":3})"
                    R"(==gdt share {"channel":"QQ"})");
}

} // namespace
} // namespace cafe

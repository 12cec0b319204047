/*
 * Checks how the café reaches the player beyond the hall: notifications while he is away, the
 * present for allowing them, the web pages it opens and the complaints it keeps. Each test begins
 * with the menu open, and OpenSide goes on from there. Services and the Android bridge are
 * replaced where a test has to set the times or see which page was opened. The commands pause and
 * resume play leaving and returning: the first schedules the notifications and the second clears
 * them.
 */
#include "../QuietCafe.h"
#include "HallPlayer.h"

#include "api/Income.h"
#include "characters/errands/ExpatriatesUserData.h"
#include "characters/special/DailySpecialCustomerModel.h"
#include "characters/staff/StaffModel.h"
#include "core/FileUtil.h"
#include "engine/time/Clock.h"
#include "platform/Settings.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"
#include "services/notifications/LocalNotifications.h"
#include "services/notifications/MLocalNotificationManager.h"
#include "services/sharing/RateUsController.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

struct OutreachTest : HallPlayer {
    OutreachTest() {
        Do("cause regulars");
        Do("tap TopRow/Menu");
        Do("step 0.4");
    }
    // Needs the menu's list on the screen; a test that has closed the menu must open it again
    // first.
    void OpenSide(const std::string& button) const {
        Do("tap List/" + button);
        Do("step 0.5");
    }

    // Takes the place of the Android bridge: it answers with the package name a test has set and
    // notes the page instead of opening it.
    struct Phone final : AndroidJavaClassMgr {
        std::string GetPackageName() override { return package; }
        void ShowPrivacyWeb(const std::string& sUrl) override { opened = sUrl; }
        std::string package, opened;
    };
    // The bridge takes over the ownership, so the reference lasts only until another one is put to
    // use.
    static Phone& UsePhone() {
        AndroidJavaClassMgr::Use(std::make_unique<Phone>());
        return static_cast<Phone&>(AndroidJavaClassMgr::Instance());
    }
};

TEST_F(OutreachTest, LeavingSchedulesWhatIsToComeAndReturningClearsIt) {
    struct Till : api::Income {
        int SecondsToFull() const override { return 600; }
    };
    // A time that has already passed must not be scheduled, so 1002 is absent from the list below.
    struct Overdue : quiet::Expatriates {
        std::optional<std::int64_t> SecondsUntilFirstReturns() const override { return -5; }
    };
    // Cut to 32 bits this would become 7 seconds. It must give no notification instead, so 1003 is
    // absent too.
    struct BeyondAnInt : quiet::Customers {
        std::optional<std::int64_t> NextSpecialCustomerSeconds() const override { return (1LL << 32) + 7; }
    };
    // The largest int means that there is no time to wait for, so 1004 is absent as well.
    struct NoClock : quiet::Staff {
        int LongestLevelUpCD() const override { return std::numeric_limits<int>::max(); }
    };
    struct Team : quiet::Club {
        int LongestLevelUpCD() const override { return 90; }
    };
    const api::StandIn<Till> till;
    const api::StandIn<Overdue> errands;
    const api::StandIn<BeyondAnInt> visitors;
    const api::StandIn<NoClock> staff;
    const api::StandIn<Team> team;
    // The reminders for later days come at ten past twelve, 50 minutes before the hour of leaving:
    // the one after three days is due in 259200 - 3000 = 256200 seconds. The zone is set below
    // because the hour of the day matters here.
    constexpr std::int64_t kOnePm = 1700053200, kDay = 86400, kEarlier = 50 * 60;
    engine::Clock::Get().SetZone("UTC");
    engine::Clock::Get().SetUtc(kOnePm);
    LocalNotifications::SetAllowed(true);
    MLocalNotificationManager::Instance().Init(); // a second time

    Do("pause");
    const LocalNotifications& list = LocalNotifications::Instance();
    using Delays = std::vector<std::pair<int, std::int64_t>>;
    Delays delays;
    for (const auto& each : list.Scheduled()) {
        delays.emplace_back(each.id, each.due - kOnePm);
    }
    // In the order in which they are due: the club's 90 seconds come before the 600 of the till.
    EXPECT_EQ(delays, (Delays{{1010, 90},
                              {1001, 600},
                              {1005, 3 * kDay - kEarlier},
                              {1007, 5 * kDay - kEarlier},
                              {1008, 7 * kDay - kEarlier},
                              {1009, 15 * kDay - kEarlier}}));
    Do("step 100");
    ASSERT_TRUE(list.Shown());
    EXPECT_EQ(list.Shown()->id, 1010);
    Do("events");
    Do("resume");
    EXPECT_TRUE(list.Scheduled().empty());
    EXPECT_FALSE(list.Shown());
    const std::string events = Do("events");
    EXPECT_NE(events.find("1010"), std::string::npos) << events;
    // The first and the last find are at the same place, so 1010 is named exactly once.
    EXPECT_EQ(events.find("1010"), events.rfind("1010")) << events;

    // Without permission the notice of the club, which would be due after 90 seconds, must not
    // show within the 100 that are played.
    LocalNotifications::SetAllowed(false);
    Do("pause");
    Do("step 100");
    EXPECT_FALSE(list.Shown());
}

TEST_F(OutreachTest, TillErrandsVisitorsAndStaffGiveTheirOwnTimes) {
    // Leaves and returns at once, and gives for each id the seconds from leaving until it is due.
    const auto delaysOnLeaving = [this] {
        Do("pause");
        std::map<int, std::int64_t> delays;
        for (const auto& each : LocalNotifications::Instance().Scheduled()) {
            delays[each.id] = each.due - engine::Clock::Get().Utc();
        }
        Do("resume");
        return delays;
    };
    auto delays = delaysOnLeaving();
    // Nobody is on an errand or learning yet, so neither has a time to give.
    EXPECT_FALSE(delays.contains(1002) || delays.contains(1004));

    std::int64_t now = 0;
    ASSERT_TRUE(GameDataManager::GetServerTimeStamp(now));
    // The later return stands first, so taking the first entry would give 600 instead of 100.
    GameDataManager::Record<ExpatriatesUserData>().Expatriates = {{"expat_1002", now + 600}, {"expat_1001", now + 100}};
    ASSERT_TRUE(DailySpecialCustomerModel::RecordSpCusEnter());
    // Each level but the last is finished at once, and the last one stays running. For level 3
    // that makes three starts with two waits cleared, and 180 seconds remain. The longer of the
    // two waits has to win.
    for (const auto& [id, level] : {std::pair("staff_1001", 3), {"staff_1002", 2}}) { // 180 s and 60 s
        ASSERT_TRUE(StaffModel::SetStaffLevelUp(id));
        for (int reached = 1; reached < level; ++reached) {
            StaffModel::SetStaffClearLevelUpCD(id);
            ASSERT_TRUE(StaffModel::SetStaffLevelUp(id));
        }
    }
    delays = delaysOnLeaving();
    EXPECT_GT(delays[1001], 3600);
    EXPECT_NEAR(delays[1002], 100, 1);
    // The visitor may come at any time from 299 to 901 seconds after leaving.
    EXPECT_NEAR(delays[1003], 600, 301);
    EXPECT_NEAR(delays[1004], 180, 1);
}

TEST_F(OutreachTest, ThePresentComesOnceAndOnlyForSayingYes) {
    // Refusing gives nothing, the first yes gives 600 coins, and a second yes gives nothing more.
    for (const auto& [saysYes, present] : {std::pair(false, 0), {true, 600}, {true, 0}}) {
        const std::int64_t coins = Coins();
        OpenSide("Notifications");
        Do(saysYes ? "tap Allow" : "tap Close");
        Do("step 3");
        EXPECT_FALSE(Has("Pop_OpenNotification"));
        EXPECT_EQ(Coins() - coins, present);
        // The menu offers this only as long as notifications are off. That is why the permission
        // is taken back below: the next round needs the button again.
        EXPECT_EQ(Has("Notifications"), !saysYes);
        if (saysYes) { // he takes it back
            OpenSide("Settings");
            Do("tap Notifications/Switch");
            Do("tap Close");
            Do("step 0.5");
        }
    }
}

TEST_F(OutreachTest, ThePresentAlsoComesForSayingYesInTheSettings) {
    for (const int present : {600, 0, 0}) { // he says yes, takes it back, and says yes again
        const std::int64_t coins = Coins();
        OpenSide("Settings");
        Do("tap Notifications/Switch");
        Do("tap Close");
        Do("step 3");
        EXPECT_EQ(Coins() - coins, present);
    }
}

TEST_F(OutreachTest, ThePopAsksByItselfOnce) {
    for (const bool asks : {true, false}) {
        MLocalNotificationManager::Instance().CheckAutoPopAtFirst();
        Do("step 0.5");
        EXPECT_EQ(Has("Pop_OpenNotification"), asks);
        // Clears the pop away; otherwise the second round would still see the one from the first.
        Do("enter");
    }
}

TEST_F(OutreachTest, EachChannelHasItsOwnPageForReviews) {
    Settings::Instance().Set("RateUs", R"({"tapTap": "https://a", "appStore": "https://b", "social": "https://c"})");
    Phone& phone = UsePhone();
    // Under the channel Own the package decides between the appStore and the social page. TapTap
    // has its own page, though its package is the same as in the second case.
    for (const auto& [channel, package, page] : {std::tuple("Own", "&ios&", "https://b"),
                                                 {"Own", "our.cafe", "https://c"},
                                                 {"TapTap", "our.cafe", "https://a"}}) {
        Settings::Instance().Set("VexSDK/VexSDKSetting", Format(R"({{"channelName": "{}"}})", channel));
        VexSDKSetting::GetChannelName(true);
        phone.package = package;
        Tools::Dispose();
        RateUsController::Instance().OpenRateUsWeb();
        EXPECT_EQ(phone.opened, page);
    }
}

TEST_F(OutreachTest, OtherGamesAreOfferedOnceTheyHaveAnAddress) {
    EXPECT_FALSE(Has("MoreGames"));
    Settings::Instance().Set("MoreGames", R"({"MoreGameUrl_Android": ["https://a", "https://b"]})");
    // The menu was opened before there was an address, so it is closed by a tap beside it and
    // opened anew to show the button.
    Do("tap 40 600");
    Do("step 0.5");
    Do("tap TopRow/Menu");
    Do("step 0.4");
    OpenSide("MoreGames");
    Phone& phone = UsePhone();
    Do("tap Games/First");
    // Empties the note as well, so that the check further down can't be met or spoilt by this
    // page.
    EXPECT_EQ(std::exchange(phone.opened, ""), "https://a");

    // The addresses vanish while the pop is still open. The tap must then report the error, open
    // no page and leave the pop standing.
    Settings::Instance().Set("MoreGames", R"({"MoreGameUrl_Android": []})");
    ExpectError("配置错误:");
    Tap("Games/First");
    EXPECT_EQ(phone.opened, "");
    EXPECT_TRUE(Has("Pop_MoreGame"));
}

TEST_F(OutreachTest, AComplaintIsKeptBesideTheSaves) {
    OpenSide("RateUs");
    Do("tap Complain");
    // The line has to be tapped before typing, as the text goes to the field that was chosen last.
    Do("tap Complaint/Line");
    Do("type more tea");
    Do("tap Submit");
    EXPECT_EQ(FileUtil::ReadFile("feedback.txt"), "more tea\n");
    EXPECT_TRUE(Has("感谢你的反馈"));
}

} // namespace
} // namespace cafe

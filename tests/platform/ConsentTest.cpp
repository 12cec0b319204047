/*
 * Drives the consent, real-name and playing-hours dialogs through taps and typed text, and judges
 * them by what stands on the layer, which messages came, what the phone was asked for and what was
 * stored. The consent tests begin without an agreement; the RealNameTest fixture stores one, so
 * that Begin() goes past the permission dialog to the identity check. A typical test sets up
 * settings, stored values or server answers, calls Begin(), taps, and compares. TakeMessages() and
 * TakeAsked() empty what they return, so a comparison covers only what happened since the last
 * one, and leaving one out changes the next.
 */
#include "IdentityWorld.h"

#include "config/LanguageManager.h"
#include "engine/text/TextField.h"
#include "engine/ui/Button.h"
#include "platform/NativeLoadingDialog.h"
#include "platform/consent/UserPermission.h"

namespace cafe {
namespace {

using ConsentTest = ConsentWorld;

TEST_F(ConsentTest, ANewPlayerAgreesAndIsIn) {
    Begin();
    EXPECT_EQ(Shown(), "Pop_PermissionsRequest;");
    EXPECT_FALSE(Authentication_Flow::isAuth());
    // The second round can only bring another message if the first refusal left the dialog
    // standing and its button in reach.
    for (int i = 0; i < 2; ++i) {
        Tap("Btn_Refuse");
        EXPECT_EQ(TakeMessages(), "须同意才能进入游戏;");
    }
    EXPECT_EQ(entered_, 0);
    Tap("Btn_Permissions");
    EXPECT_EQ(entered_, 1);
    EXPECT_EQ(Shown(), "");
    EXPECT_TRUE(Authentication_Flow::isAuth());
    // Joined so that one comparison covers both flags: each has to be "1", and a missing one would
    // read as "-".
    EXPECT_EQ(Preference("IsAgreement") + Preference("AuthenticationSuc"), "11");
    for (const char* const key : {"AuthenticationName", "AuthenticationIdNumber", "AuthenticationPi"}) {
        EXPECT_EQ(Preference(key), "-") << key; // nobody asked who he is
    }
    // The stored agreement has to be enough: entered_ goes from 1 to 2 with no tap, no dialog and
    // no request to the phone.
    Begin(); // the next time
    EXPECT_EQ(entered_, 2);
    EXPECT_EQ(Shown() + TakeAsked(), "");
}

// Begin() is left out, so the flow has no layer to put a dialog on. No frame runs before the
// checks either, so IfNeedRun() has to call back before it returns, and the two other calls have
// to do nothing but log.
TEST_F(ConsentTest, WithoutAPlaceForItNobodyIsHeldUp) {
    Authentication_Flow::IfNeedRun({[this] { ++entered_; }});
    Authentication_Flow::OpenAgeTip("8+");
    Authentication_Flow::ShowMsg("hello");
    EXPECT_EQ(entered_, 1);
    EXPECT_EQ(Shown(), "");
    EXPECT_TRUE(Logged(" Authentication_Flow is Not Init"));
}

TEST_F(ConsentTest, PermissionsAreExplainedThenAskedFor) {
    // An entry may cover several permissions. Rows are counted by entry, while the request to the
    // phone lists the single permissions.
    Settings::Instance().Set("Cfg/PermissionCfg", R"({"permissionItems": [
        {"permission": ["storage.read", "storage.write"], "name": "Storage", "des": "For saves", "icon": "disk"},
        {"permission": ["phone"], "name": "Phone", "des": "For nothing", "icon": "phone"}]})");
    struct Case {
        const char *permissions, *granted;
        std::size_t rows;
        const char* asked;
    };
    // The first case has two permissions under one entry, hence one row but both names in the
    // request. In the second, the empty name and the one without an entry drop out, which leaves
    // two rows and "phone,storage.write;". In the third, the phone permission is already granted,
    // so it gets no row and isn't asked for again. With nothing left to ask for, as in the last
    // two, the request is not made at all.
    const Case cases[] = {
        {"storage.read,storage.write", "", 1, "storage.read,storage.write;"},
        {"phone,,storage.write,unexplained", "", 2, "phone,storage.write;"},
        {"phone,storage.read", "phone", 1, "storage.read;"},
        {"phone", "phone", 0, ""},
        {"", "", 0, ""},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.permissions);
        // The tap at the end of the round before stored an agreement. Without this reset Begin()
        // would enter at once, and there would be no dialog whose rows could be counted.
        engine::Preferences::Get().Set("IsAgreement", "0");
        Tools::Dispose(); // keeps the phone's list for a run
        phone_->permissions = test.permissions;
        phone_->granted = test.granted;
        Begin();
        // Only rows that are switched on count, so that the number of children alone doesn't
        // decide the result.
        std::size_t rows = 0;
        for (const auto& row : layer_->FindDeep("Rows")->Children()) {
            rows += row->IsActiveSelf() ? 1 : 0;
        }
        EXPECT_EQ(rows, test.rows);
        // One of the two panels stands and the other is hidden: the list if there is a row, the
        // empty notice if there is none.
        EXPECT_EQ(layer_->FindDeep("Tran_Permission")->IsActive(), test.rows > 0);
        EXPECT_EQ(layer_->FindDeep("Tran_Empty")->IsActive(), test.rows == 0);
        Tap("Btn_Permissions");
        EXPECT_EQ(TakeAsked(), test.asked);
    }
}

TEST_F(ConsentTest, FiveTapsOnTheSignWriteAFullerLog) {
    Begin();
    // Five taps turn the log on and five more turn it off: after tap 4 it is off, from 5 to 9 on,
    // and after 10 off again. Ending at ten also leaves the switch as the test found it.
    for (int taps = 1; taps <= 10; ++taps) {
        Tap("Sign");
        EXPECT_EQ(Log::ForceOpenLog(), taps >= 5 && taps < 10) << taps;
    }
}

TEST_F(ConsentTest, AgreementsAreWebPagesOrTheGamesOwnWords) {
    engine::Node& line = engine::Templates::Get().Show("UserPermission", layer_);
    auto* const links = line.Get<UserPermission>();
    Begin();
    // The permission dialog would lie over the links and catch the finger, and its name would turn
    // up in Shown().
    layer_->FindDeep("Pop_PermissionsRequest")->SetActive(false);
    Tap("Links/Terms");
    EXPECT_EQ(Shown(), "UserPermission;"); // not there yet
    links->Show();
    // Samples lie 60 frames apart, so the colour goes from about 1.0 to 0.7 and is back after
    // another 60. Red stands for the grey value, with 0.05 to spare either way.
    for (const float grey : {1.0F, 0.7F, 1.0F}) { // it pulses, and stays light enough to read
        Frames(60);
        EXPECT_NEAR(links->GetNode().Find("Text")->Get<engine::Text>()->GetColor().r, grey, 0.05F);
    }
    struct Case {
        const char *settings, *link, *shown, *asked;
    };
    // Without an address in the settings the game opens its own dialog over the links; with one,
    // the phone gets the address and the layer stays as it was. The flag in the last case moves
    // the lookup from one key suffix to the other.
    const Case cases[] = {
        {"{}", "Terms", "UserPermission;Pop_Terms;", ""},
        {"{}", "Privacy", "UserPermission;Pop_Privacy;", ""},
        {R"({"termsUrl_Partner": "https://terms"})", "Terms", "UserPermission;", "https://terms;"},
        {R"({"isTolvexUrl": true, "privacyUrl_Tolvex": "https://privacy"})", "Privacy", "UserPermission;",
         "https://privacy;"},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.settings);
        Settings::Instance().Set("AuthenticationAsset", test.settings);
        Tap(test.link);
        EXPECT_EQ(Shown(), test.shown);
        EXPECT_EQ(TakeAsked(), test.asked);
        // Only the game's own dialog needs closing. If it stayed, it would cover the links and
        // spoil Shown() in the next case.
        if (*test.asked == '\0') {
            Tap("Btn_Know");
        }
    }
    links->Hide();
    // A hidden link must not react, although its node still stands on the layer and is still
    // listed.
    Tap("Terms");
    EXPECT_EQ(Shown(), "UserPermission;");
}

// Every word of these screens is there in the player's language once the tables are.
TEST_F(ConsentTest, WordsAreTranslated) {
    for (const char* const name : {"Pop_PermissionsRequest", "Pop_Authentication", "Pop_NonageTip", "Pop_AgeTip",
                                   "Pop_Terms", "Pop_Privacy", "UserPermission"}) {
        EXPECT_EQ(engine::Templates::Get().Check(name), std::vector<std::string>()) << name;
        for (const engine::Text* const text : engine::Templates::Get().Make(name).GetAllBelow<engine::Text>(true)) {
            const bool isTyped = text->GetNode().GetAbove<engine::TextField>() != nullptr;
            EXPECT_TRUE(text->GetText().empty() || isTyped ||
                        engine::Bundles::Get().Find("global", "text", text->GetText()))
                << text->GetText();
        }
    }
}

struct RealNameTest : IdentityWorld {
    RealNameTest() {
        engine::Preferences::Get().Set("IsAgreement", "1");
        GetServerTime::Instance().Agree(1781353800); // 13 June 2026, a Saturday, 20:30 in China
        // In the POSIX notation the sign is turned round: UTC-8 lies eight hours east of UTC,
        // which makes 12:30 UTC the 20:30 named above.
        Clock().SetZone("UTC-8");
        UseService();
    }
    // Empties the field first, as the text of the case before would otherwise stay in front of the
    // new one. The tap gives the field the focus, which the typed text needs to find its way, and
    // the frames let it arrive.
    void Type(std::string_view field, const std::string& text) {
        layer_->FindDeep(field)->Get<engine::TextField>()->SetText("");
        Tap(field);
        engine::Input::Get().PutText(text);
        Frames(2);
    }
    bool IsBusy() const { return layer_->FindDeep("Busy")->IsActive(); }
};

TEST_F(RealNameTest, OneAnswerAfterTheOther) {
    // The first answer goes to the check itself and the rest to the queries that follow; a single
    // answer serves every request. In the last case the check and two queries hear "looking" and
    // the third query brings the result, so three queries are counted. With "looking" alone the
    // flow gives up after ten. The case that succeeds must stay last, because the dialog and its
    // fields are gone afterwards.
    struct Case {
        const char *what, *name;
        std::vector<std::string> answers;
        std::size_t queries;
        const char* message; // empty: he is in
    };
    const std::string looking = Result(1);
    // The code in the message tells the failures apart: -2 for missing input, -1 for no answer
    // from the service, the service's own errcode if it complains, and 0 for a refused identity.
    // Running out of queries has no code.
    const Case cases[] = {
        {"nothing typed", "", {looking}, 0, "实名认证失败，请检查姓名与身份证号码 \r\n Code:-2;"},
        {"wrong", "张三", {Result(2)}, 0, "实名认证失败，请检查姓名与身份证号码 \r\n Code:0;"},
        {"complaint", "张三", {R"({"errcode": 2004})"}, 0, "实名认证失败，请检查姓名与身份证号码 \r\n Code:2004;"},
        {"no service", "张三", {"404"}, 0, "实名认证失败，请检查您的网络 \r\n Code:-1;"},
        {"never ready", "张三", {looking}, 10, "实名认证失败，请检查姓名与身份证号;"},
        {"ready in the end", "张三", {looking, looking, looking, Result(0, kPi)}, 3, ""},
    };
    Log::SetForceOpenLog(true);
    Begin();
    EXPECT_EQ(Shown(), "Pop_Authentication;");
    std::string notices; // what lay over the dialog, one after the other
    NativeLoadingDialog::Instance().onChanged.Add(&owner, [&] { notices += IsBusy() ? "busy;" : "free;"; });
    // Emptied here, so that the check after the loop judges only what these cases wrote.
    TakeLog();
    for (const Case& test : cases) {
        SCOPED_TRACE(test.what);
        Answer(test.answers);
        const std::size_t before = Count("/query");
        Type("Inpt_Name", test.name);
        Type("Inpt_IDnumber", *test.name == '\0' ? "" : kAdult);
        const double start = Clock().Now();
        Tap("Btn_IDcheck"); // while he still types
        EXPECT_TRUE(Until([this] { return !NativeLoadingDialog::Instance().IsShown(); }));
        // Every case, even the one with nothing typed, has to cover the dialog once and uncover it
        // once.
        EXPECT_EQ(std::exchange(notices, {}), "busy;free;");
        EXPECT_EQ(Count("/query") - before, test.queries);
        // Each query has to be preceded by a pause of at least half a second, so ten of them take
        // five seconds or more on the game's clock.
        EXPECT_GE(Clock().Now() - start, 0.5 * static_cast<double>(test.queries));
        EXPECT_EQ(TakeMessages(), test.message);
        EXPECT_EQ(entered_, *test.message == '\0' ? 1 : 0);
    }
    ExpectDiscreet(TakeLog());
    EXPECT_EQ(Shown(), "");
    // A new object has nothing but what was stored, so this shows that the identity outlives the
    // one that checked it.
    DefaultAuthentication kept;
    EXPECT_EQ(kept.GetName() + kept.GetIDNumber() + kept.GetPi(), std::string("张三") + kAdult + kPi);

    const std::size_t before = Requests().size();
    Begin(); // the next time
    EXPECT_EQ(entered_, 2);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(Requests().size(), before);
}

TEST_F(RealNameTest, AWrongIdentityIsNoUnknownResult) {
    Log::SetForceOpenLog(true);
    LanguageManager::Instance().ChangeLanguage(MultiLanguageType::English);
    Begin();
    // The player reads the same words for status 2 and 3. Only the log tells them apart: 2 is a
    // known refusal, 3 is a result the code has no meaning for.
    for (const auto& [status, isUnknown] : {std::pair(2, false), std::pair(3, true)}) {
        Answer({Result(status)});
        Type("Inpt_Name", "张三");
        Type("Inpt_IDnumber", kAdult);
        Tap("Btn_IDcheck");
        EXPECT_TRUE(Until([] { return !NativeLoadingDialog::Instance().IsShown(); }));
        EXPECT_EQ(TakeMessages(), "Verification failed. Check your name and ID number.\n Code:0;");
        EXPECT_EQ(TakeLog().find("未知的认证结果类型") != std::string::npos, isUnknown) << status;
    }
    EXPECT_EQ(layer_->FindDeep("Inpt_Name")->Get<engine::TextField>()->Placeholder(), "Your real name");
}

TEST_F(RealNameTest, MinorsPlayAtTheirHours) {
    constexpr std::int64_t kSaturday = 1781353800, kTuesday = kSaturday + 3 * 86400, kHour = 3600; // 20:30
    // 16 June is a Tuesday made a holiday, and 14 June a Sunday made a working day, so the
    // calendar has to win over the weekday both ways.
    const std::string calendar = R"({"holiday": ["20260616"], "notrestday": ["20260614"]})";
    struct Case {
        const char *what, *id;
        std::int64_t now;
        std::string calendar;
        bool mayPlay;
        std::size_t asked; // for the calendar
    };
    // Minors may play from 20:00 until just before 21:00 on days of rest: 19:59 is too early,
    // 20:59 is fine, 21:00 is too late. The calendar is asked for only within that hour and kept
    // for the day, which is why the second try on Saturday succeeds though the server would answer
    // 404. The order of the cases matters, since each one meets what the ones before have left.
    const Case cases[] = {
        {"grown up, at noon", kAdult, kTuesday - 8 * kHour, calendar, true, 0},
        {"a minute before eight", kMinor, kSaturday - 31 * 60, calendar, false, 0},
        {"Saturday", kMinor, kSaturday, calendar, true, 1},
        {"the same evening", kMinor, kSaturday + 29 * 60, "404", true, 0},
        {"nine o'clock", kMinor, kSaturday + 30 * 60, calendar, false, 0},
        {"a Sunday on which people work", kMinor, kSaturday + 24 * kHour, calendar, false, 1},
        {"a holiday", kMinor, kTuesday, calendar, true, 1},
        {"Wednesday", kMinor, kTuesday + 24 * kHour, calendar, false, 1},
        {"no calendar", kMinor, kSaturday + 7 * 24 * kHour, "404", false, 1},
        {"here it is", kMinor, kSaturday + 7 * 24 * kHour, calendar, true, 1}, // a failure isn't kept for the day
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.what);
        // A complete identity has to be stored before Begin(), or the identity dialog would come
        // up in place of the check of the hours.
        DefaultAuthentication().SaveAuthentication("张三", test.id);
        DefaultAuthentication().SavePi(kPi);
        GetServerTime::Instance().Agree(test.now);
        Answer({test.calendar});
        const std::size_t before = Count("getHolidayDate"), entered = static_cast<std::size_t>(entered_);
        Begin();
        Settle();
        EXPECT_EQ(static_cast<std::size_t>(entered_), entered + 1); // the game starts behind the dialog
        EXPECT_EQ(Shown(), test.mayPlay ? "" : "Pop_NonageTip;");
        EXPECT_EQ(Count("getHolidayDate") - before, test.asked);
        if (!test.mayPlay) {
            Tap("Btn_Know");
            EXPECT_EQ(TakeAsked(), "exit;");
            EXPECT_EQ(Shown(), "");
        }
    }
    // The time servers are slow, and until they answer the device says something else.
    for (const bool mayPlay : {true, false}) {
        const std::int64_t open = kTuesday, closed = kTuesday - 8 * kHour;
        // The unconfirmed time is set to the opposite of the true one. A flow that trusted it
        // would show the dialog when play is allowed, or miss it when it isn't.
        GetServerTime::Instance().Agree(mayPlay ? closed : open);
        GetServerTime::Instance().SetKnown(false);
        Begin();
        Settle();
        Frames(60);
        EXPECT_EQ(Shown(), "") << "nobody knows yet";
        GetServerTime::Instance().Agree(mayPlay ? open : closed);
        Frames(60);
        Settle();
        EXPECT_EQ(Shown(), mayPlay ? "" : "Pop_NonageTip;");
    }
    Tap("Btn_Know");
    // He comes back to the game on the next morning.
    GetServerTime::Instance().Agree(kTuesday + 12 * kHour);
    // There is no Begin() here: at 8:30 on Wednesday, coming back from the background has to be
    // enough to check the hours again.
    engine::Engine::Get().SetAway(true);
    engine::Engine::Get().SetAway(false);
    Frames(2);
    EXPECT_EQ(Shown(), "Pop_NonageTip;");
}

} // namespace
} // namespace cafe

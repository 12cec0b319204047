/*
 * Checks how the game deals with the device: its version, folder, alerts and id, the answers of
 * native code, web addresses, channels and times. A test that needs a phone calls TakePhone()
 * first, which resets the counters and hands a new Phone to the device class. Native answers are
 * queued by name and reach the callbacks of VexSDK only when frames run, so such tests let frames
 * pass before they compare.
 */
#include "PlatformWorld.h"

#include "core/FileUtil.h"
#include "core/GetServerTime.h"
#include "engine/files/Preferences.h"
#include "engine/input/Input.h"
#include "platform/EventCenter.h"
#include "platform/GameAdapter.h"
#include "platform/NativeAnswers.h"
#include "platform/NativeLoadingDialog.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"
#include "platform/WebPage.h"

#include <fstream>
#include <sys/wait.h>

namespace cafe {
namespace {

struct DeviceTest : PlatformWorld {
    // Empty settings leave the channel without a name, which the last part of the Channels test
    // counts on.
    DeviceTest() { Settings::Instance().Set("VexSDK/VexSDKSetting", "{}"); }

    // A phone that counts what it is asked.
    struct Phone final : AndroidJavaClassMgr {
        // Static, because the phone itself is given away in TakePhone() and the tests still have
        // to read the numbers. They outlive the object, so they have to be cleared for each new
        // phone.
        static inline int asked = 0;
        static inline std::string alert;
        bool IsNative() const override { return true; }
        std::string GetAppVer() override {
            ++asked;
            return "2.1";
        }
        void ShowAlert(const std::string& title, const std::string&, const std::string&, const std::string&) override {
            // Only the title is kept; the semicolon behind it lets a test count alerts.
            alert += title + ";";
        }
    };
    static void TakePhone() {
        Phone::asked = 0;
        Phone::alert.clear();
        AndroidJavaClassMgr::Use(std::make_unique<Phone>());
    }
};

TEST_F(DeviceTest, ADesktopHasLittleToSay) {
    AndroidJavaClassMgr& device = AndroidJavaClassMgr::Instance();
    EXPECT_EQ(device.GetFreeSpace(), "100");
    EXPECT_TRUE(device.IsMessageNotificationServiceOpen());
    // Joined, so that a single value that isn't empty fails the comparison.
    EXPECT_EQ(device.GetPackageName() + device.GetAppVer() + device.GetAppVersionCode() + device.GetUUID(), "");
    EXPECT_FALSE(Platform::IsRuntimeAndroid());
    NativeLoadingDialog::ShowLoading("", "认证中");
    EXPECT_EQ(NativeLoadingDialog::Instance().Message(), "认证中");
    NativeLoadingDialog::HideLoading();
    EXPECT_FALSE(NativeLoadingDialog::Instance().IsShown());
}

TEST_F(DeviceTest, StartsOnce) {
    TakePhone();
    int started = 0, leaving = 0;
    VexSDK& sdk = VexSDK::Instance();
    sdk.onInit.Add(&owner, [&] { ++started; });
    sdk.onExitGame.Add(&owner, [&] { ++leaving; });
    for (int i = 0; i < 3; ++i) {
        sdk.Init();
    }
    EXPECT_EQ(started, 1);
    Tools::GetAppVersion();
    // One question has to do for Init() and GetAppVersion() together, so the version is kept after
    // the first answer.
    EXPECT_EQ(Phone::asked, 1);
    engine::Input::Get().PutBack();
    Frames(2);
    EXPECT_EQ(leaving, 1);
}

TEST_F(DeviceTest, TheNetworksAbsenceIsToldOnceIfAtAll) {
    TakePhone();
    VexSDK& sdk = VexSDK::Instance();
    sdk.isNetworkReachable = [] { return false; };
    // The network is away from the start, but nothing may be said until the check is switched on.
    // The 1000 frames after that must bring one alert and no repeats.
    Frames(400);
    EXPECT_EQ(Phone::alert, "");
    sdk.StartNetWorkCheck = true;
    Frames(1000);
    EXPECT_EQ(std::count(Phone::alert.begin(), Phone::alert.end(), ';'), 1);
}

// As a phone's native classes do, from a thread of their own.
TEST_F(DeviceTest, NativeAnswersFindWhoWaitsForThem) {
    std::string heard;
    VexSDK::Instance().OnAlertCallBack = {&owner, [&](const std::string& choice) { heard += choice; }};
    VexSDK::Instance().ShowPrivacy({}, {&owner, [&] { heard += " agreed"; }});
    VexSDK::Instance().OnUnZipCallBack = {&owner,
                                          [&](bool ok, const std::string&) { heard += ok ? " unpacked" : " failed"; }};
    // The thread is joined before anything is compared, so "heard" is still empty only because
    // Tell() leaves the callbacks to the main loop. That also keeps two threads from writing to
    // the string at once.
    std::thread([] {
        NativeAnswers::Tell("Vex_SDK", "AlertCallBack", "2");
        NativeAnswers::Tell("Vex_SDK", "PrivacyCall", "");
        NativeAnswers::Tell("Vex_SDK", "UnZipCallBack", "1");
        // Success is told by "1"; the word "true" counts as a failure.
        NativeAnswers::Tell("Vex_SDK", "UnZipCallBack", "true");
        // An unknown method or receiver is passed over, and the text that came with it must not
        // turn up in the log.
        NativeAnswers::Tell("Vex_SDK", "Quit", "secret");
        NativeAnswers::Tell("Nobody", "AlertCallBack", "secret");
    }).join();
    EXPECT_EQ(heard, "");
    Frames(2);
    EXPECT_EQ(heard, "2 agreed unpacked failed");
    EXPECT_EQ(engine::Preferences::Get().GetInt("GamePrivacyOk"), 1);
    EXPECT_EQ(TakeLog().find("secret"), std::string::npos);
}

TEST_F(DeviceTest, ThePhonesFolderIsAskedForUntilThereIsOne) {
    struct Slow final : AndroidJavaClassMgr {
        int asked = 0;
        std::string FindInternalPath() override { return ++asked < 3 ? "" : "/data"; }
    } phone;
    std::string answers;
    for (int i = 0; i < 5; ++i) {
        answers += phone.GetInternalPath() + ";";
    }
    // An empty answer isn't kept, so the first three calls ask the phone. The third finds "/data",
    // and the last two repeat it without asking, which leaves the count at 3.
    EXPECT_EQ(answers, ";;/data;/data;/data;");
    EXPECT_EQ(phone.asked, 3);
}

TEST_F(DeviceTest, ANewAlertTakesOverTheAnswer) {
    TakePhone();
    std::string chosen;
    const auto choose = [&](const char* what) { return Callback<>(&owner, [&chosen, what] { chosen += what; }); };
    Tools::ShowNativeAlert("a", "", "1", "2", choose("a1"), choose("a2"));
    Tools::ShowNativeAlert("b", "", "1", "2", choose("b1"), {});
    // The answer "2" belongs to the second alert, which has no callback for it, so nothing happens
    // and "a2" stays silent. "x" and the empty text name no button. They don't use up the alert
    // either, so "1" still brings "b1".
    for (const char* answer : {"2", "x", "", "1"}) {
        VexSDK::Instance().AlertCallBack(answer);
    }
    EXPECT_EQ(chosen, "b1");
}

TEST_F(DeviceTest, OnlyPagesOfTheWebAreOpened) {
    // The scheme may be in capitals, but the whole text has to fit: a host that doesn't start with
    // a dash, and no space, line break, quote or backtick anywhere. A text such as "--help" could
    // otherwise be read as an option by the program that opens the page.
    const std::pair<const char*, bool> cases[] = {
        {"https://example.org/a?b=c&d=%20;e'(f)", true},
        {"HTTP://127.0.0.1:80", true},
        {"file:///etc/passwd", false},
        {"javascript:alert(1)", false},
        {"--help", false},
        {"", false},
        {"https://", false},
        {"https://-x", false},
        {"https://example.org/ -x", false},
        {"https://example.org/\n", false},
        {"https://example.org/`reboot`", false},
        {"https://example.org/\"", false},
        {"xhttps://example.org", false},
    };
    for (const auto& [url, isGood] : cases) {
        EXPECT_EQ(WebPage::IsAddress(url), isGood) << url;
    }
}

// The address reaches the opener whole, as one argument that nothing has looked into.
TEST_F(DeviceTest, NoShellReadsAnAddress) {
    const FileUtil::Path folder = FileUtil::Persistent("bin"), seen = folder / "seen";
    std::filesystem::create_directories(folder);
    // Stands in for the system's opener and writes down how many arguments it got and the first of
    // them, each followed by a bar.
    std::ofstream(folder / "xdg-open") << "#!/bin/sh\nprintf '%s|' \"$#\" \"$1\" > '" + seen.string() + "'\n";
    std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    const std::string path = std::getenv("PATH");
    // The folder goes in front of the old path, so that the script is found before a real opener.
    // The old value is put back once the script has run.
    setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    const std::string url = "https://example.org/?a=$(touch${IFS}x);exit&b='$HOME'"; // refused for its braces
    EXPECT_EQ(WebPage::Open(url), 0);
    // A shell would run the part in brackets, split the line at the semicolon and strip the
    // quotes. The script must receive all of it as it stands.
    const std::string odd = "https://example.org/?a=$(id);exit&b='$HOME'*";
    const pid_t opener = WebPage::Open(odd);
    ASSERT_GT(opener, 0);
    // The file is complete only when the opener has ended, so reading it earlier could find it
    // empty or missing.
    waitpid(opener, nullptr, 0);
    setenv("PATH", path.c_str(), 1);
    EXPECT_EQ(FileUtil::ReadFileByPath(seen), "1|" + odd + "|");
}

TEST_F(DeviceTest, Channels) {
    // A known name decides alone, whatever the package says, and its capitals matter: "googleplay"
    // isn't recognised. Only under "Other" is the package searched for a hint.
    const std::tuple<const char*, const char*, ChannelID> cases[] = {
        {"GooglePlay", "com.tolvex.cafe.vivo", ChannelID::C_GooglePlay},
        {"TapTap", "", ChannelID::C_TapTap},
        {"Other", "com.tolvex.cafe.NearMe.GameCenter", ChannelID::C_OPPO},
        {"Other", "com.tolvex.cafe.tx.mi", ChannelID::C_MI}, // the first that fits
        {"Other", "com.tolvex.cafe.quick", ChannelID::C_TapTap},
        {"Other", "&ios&", ChannelID::C_IOS},
        {"googleplay", "", ChannelID::C_Other},
    };
    for (const auto& [name, package, channel] : cases) {
        EXPECT_EQ(Tools::DetectChannel(name, package), channel) << name << " " << package;
    }
    EXPECT_EQ(Tools::GetChannelStr(), "C_GooglePlay"); // no name in the settings
    EXPECT_EQ(Tools::md5("cafe"), "d2626f412da748e711ca4f4ae9428664");
}

TEST_F(DeviceTest, TheDeviceKeepsItsIdUnlessItWasCopied) {
    engine::Preferences& preferences = engine::Preferences::Get();
    // The id lies both in a file and in the preferences. A deleted file is written again from the
    // preferences, but a file that disagrees, or a file without its preference, leads to a new id.
    const std::string id = Tools::GetDeviceID();
    EXPECT_EQ(id.size(), 32U);
    EXPECT_EQ(Tools::GetDeviceID(), id);
    FileUtil::DeleteFile("device");
    EXPECT_EQ(Tools::GetDeviceID(), id);
    EXPECT_EQ(FileUtil::ReadFile("device"), id);
    FileUtil::WriteFile("device", "another one's");
    const std::string second = Tools::GetDeviceID();
    EXPECT_NE(second, id);
    preferences.Remove("tolvex_device");
    EXPECT_NE(Tools::GetDeviceID(), second);
}

TEST_F(DeviceTest, Times) {
    ExpectError("时间戳转本地时间错误");
    // Negative times count as zero. The short form leaves out the hours below one hour, and the
    // full form writes them as "00". Whole days are dropped: 90000 seconds are 25 hours and read
    // "1:00:00".
    const std::tuple<std::int64_t, const char*, const char*> cases[] = {
        {-5, "00:00", "00:00:00"},     {5, "00:05", "00:00:05"},     {65, "01:05", "00:01:05"},
        {600, "10:00", "00:10:00"},    {3605, "1:00:05", "1:00:05"}, {36000, "10:00:00", "10:00:00"},
        {90000, "1:00:00", "1:00:00"},
    };
    for (const auto& [seconds, brief, full] : cases) {
        EXPECT_EQ(Tools::FormatTime1(seconds), brief);
        EXPECT_EQ(Tools::FormatTime1(seconds, true), full);
    }
    // Here the day is kept: 90005 seconds are one day, one hour and five seconds.
    EXPECT_EQ(Tools::FormatTime(90005), "1.01:00:05");
    // Far outside the years a date can hold, so the start of 1970 comes back and the error
    // announced at the top is logged.
    EXPECT_EQ(DateTimeExtension::ToText(Tools::GetDateTime(std::int64_t{1} << 50, false)), "1970-01-01 00:00:00");
    GetServerTime::Instance().Agree(1700000000);
    EXPECT_EQ(Tools::InstallDay(), 0);
    GetServerTime::Instance().Agree(1700000000 + 3 * 86400);
    EXPECT_EQ(Tools::InstallDay(), 3);
    // The argument counts hours: 1700259200, the time agreed on above, plus 7200 seconds.
    EXPECT_EQ(Tools::GetAfterTime(2), 1700266400);
    EXPECT_GT(Tools::GetNow24OverTimeStamp(), 0);
}

TEST_F(DeviceTest, AStartThatFailsIsTriedAgain) {
    int runs = 0;
    GameAdapter::Init([&] {
        if (++runs == 1) {
            throw std::runtime_error("not yet");
        }
    });
    // The exception has to stay inside Init(), which runs the start again before it returns and
    // stops at the first run that succeeds.
    EXPECT_EQ(runs, 2);
}

} // namespace
} // namespace cafe

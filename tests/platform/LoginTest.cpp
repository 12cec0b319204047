/*
 * Follows a player from the login button to the game: AppLogin asks a bridge to the phone, the
 * WeChat adapter takes the service's answer, the user is kept in the preferences and LoginGame
 * settles whether a cloud save should be fetched. Sharing and the check for new versions are
 * tested as well. Singletons::DisposeAll plays a restart of the game, which only the preferences
 * survive, so tables call it before each row. The bridge, the cloud and the network are replaced
 * by functions that note what they are asked.
 */
#include "PlatformWorld.h"

#include "engine/files/Bundles.h"
#include "engine/files/Preferences.h"
#include "platform/EventCenter.h"
#include "platform/HttpRequest.h"
#include "platform/Reports.h"
#include "platform/Tools.h"
#include "platform/login/LoginBridge.h"
#include "platform/login/LoginGame.h"
#include "platform/login/UpdateVersionHelper.h"
#include "platform/login/WeChatAppAdapter.h"

namespace cafe {
namespace {

// AnswersOfAService finds and replaces words in copies of this, so wechat, city and "Suzhou" have
// to stay in it.
constexpr const char* kWeChatUser =
    R"({"nickname": "小李", "openid": "o6-open", "unionid": "o6-union", "language": "zh_CN",
    "city": "Suzhou", "headimgurl": "", "sex": 1, "logintype": "wechat"})";

// A phone on which somebody is logged in elsewhere.
struct TestBridge final : LoginBridge {
    bool Init(const std::string& appID, const std::string&) override {
        asked = "init " + appID;
        return true;
    }
    // True means only that the question was passed on. The user comes later, through
    // NativeLoginCallBack.
    bool Login(LoginType type) override {
        asked = engine::EnumName(type);
        return true;
    }
    bool Share(const std::string& account, const std::string& text, const std::string& picture) override {
        asked = account + "|" + text + "|" + picture;
        return true;
    }
    // Holds the last call only, so "init " after a login means that the bridge wasn't asked to log
    // anybody in.
    std::string asked;
};

struct LoginTest : PlatformWorld {
    LoginTest() { engine::Bundles::Get().LoadNow("resources"); }

    // The reference is taken before the ownership moves on, and it is good only as long as this
    // bridge is in use.
    TestBridge& UseBridge() {
        auto made = std::make_unique<TestBridge>();
        TestBridge& bridge = *made;
        LoginBridge::Use(std::move(made));
        return bridge;
    }
    // Leaves a user in the preferences as if an earlier run had logged him in.
    static void Store(LoginType type) {
        UserInfo user = UserInfo::CreateTemp();
        user.Logintype = static_cast<int>(type);
        user.Save();
    }
    // All that a login has said: "Logining LoginSuc:WeChat".
    std::string Login(LoginType type) {
        // Returns what was said before Login came back. A later answer from the bridge goes on
        // adding to the steps, so tests with such an answer read the member itself.
        steps.clear();
        AppLogin::Instance().Login(type, {&owner, [this](AppLoginState state, const UserInfo* user) {
                                              steps += steps.empty() ? "" : " ";
                                              steps += engine::EnumName(state);
                                              // Only a state that comes with a user gets a number:
                                              // 1 for a guest, 2 for WeChat, 3 for Apple.
                                              if (user != nullptr) {
                                                  steps += ":" + std::to_string(user->Logintype);
                                              }
                                          }});
        return steps;
    }
    static std::string Stored() { return engine::Preferences::Get().GetText(UserInfo::dataKey); }

    std::string steps;
};

TEST_F(LoginTest, AGuestIsInAtOnceAndRemembered) {
    EXPECT_EQ(AppLogin::userInfo(), nullptr);
    EXPECT_EQ(Login(LoginType::Guest), "Logining LoginSuc:1");
    // Compared letter for letter, since what this run writes has to be readable for the next one.
    EXPECT_EQ(Stored(), R"({"Nickname":"Engine_Editor","OpenID":"OpenID_xxxx_Engine_Editor",)"
                        R"("UnionID":"UnionID_xxxx_Engine_Editor","Language":"Engine_Editor_CN","City":"",)"
                        R"("Headimgurl":"","Sex":"","Logintype":1})");
    Singletons::DisposeAll(); // the next run
    ASSERT_NE(AppLogin::userInfo(), nullptr);
    EXPECT_TRUE(AppLogin::userInfo()->Is(LoginType::Guest));
}

TEST_F(LoginTest, EveryWayIn) {
    ExpectError("WeChatAppAdapter Is Not Init");
    struct Case {
        int stored; // nobody: 0
        LoginType type;
        bool hasBridge;
        const char *steps, *asked;
    };
    // Whoever is stored with the wanted type is let in without a question, and a guest login keeps
    // any stored user. Another type asks the bridge and stays at Logining until it answers. With
    // neither a stored user nor a bridge, WeChat and Apple fail at once, while a type that is none
    // of the three goes in as 1.
    const Case cases[] = {
        {2, LoginType::Guest, true, "Logining LoginSuc:2", "init "}, // whoever was here stays who he is
        {2, LoginType::WeChat, true, "Logining LoginSuc:2", "init "},
        {3, LoginType::WeChat, true, "Logining", "WeChat"},
        {1, LoginType::Apple, true, "Logining", "Apple"},
        {3, LoginType::Apple, false, "Logining LoginSuc:3", ""},
        {0, LoginType::WeChat, false, "Logining LoginFail", ""}, // not a wait without an end
        {0, LoginType::Apple, false, "Logining LoginFail", ""},
        {0, LoginType{}, false, "Logining LoginSuc:1", ""},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(Format("{} {} {}", test.stored, static_cast<int>(test.type), test.hasBridge));
        Singletons::DisposeAll();
        UserInfo::Delete();
        if (test.stored != 0) {
            Store(static_cast<LoginType>(test.stored));
        }
        TestBridge* const bridge = test.hasBridge ? &UseBridge() : nullptr;
        // Comes after UseBridge, as Init is what reaches the bridge first. No appID is set here,
        // hence "init " with nothing behind it.
        AppLogin::Instance().Init();
        EXPECT_EQ(Login(test.type), test.steps);
        EXPECT_EQ(bridge != nullptr ? bridge->asked : "", test.asked);
    }
    // This speaks of the last row, which began with an empty store and went in with no proper
    // type.
    EXPECT_EQ(Stored(), ""); // somebody without an account isn't kept
}

TEST_F(LoginTest, AnswersOfAService) {
    std::string apple = kWeChatUser, other = kWeChatUser, noCity = kWeChatUser, nullCity = kWeChatUser;
    apple.replace(apple.find("wechat"), 6, "apple");
    other.replace(other.find("wechat"), 6, "other");
    noCity.replace(noCity.find("city"), 4, "town");
    nullCity.replace(nullCity.find("\"Suzhou\""), 8, "null");
    // An unknown logintype still gets in, as 0, but a field that is absent or null refuses the
    // whole answer, just like text that isn't a JSON object. An empty headimgurl does no harm.
    const std::pair<std::string, const char*> cases[] = {
        {kWeChatUser, "Logining LoginSuc:2"}, {apple, "Logining LoginSuc:3"},          {other, "Logining LoginSuc:0"},
        {noCity, "Logining LoginFail"},       {nullCity, "Logining LoginFail"},        {"", "Logining LoginFail"},
        {"[1]", "Logining LoginFail"},        {"{\"nickname\"", "Logining LoginFail"},
    };
    for (const auto& [answer, expected] : cases) {
        SCOPED_TRACE(answer);
        Singletons::DisposeAll();
        UserInfo::Delete();
        UseBridge();
        AppLogin::Instance().Init();
        int heard = 0;
        // One is added so that a user of type 0 can be told from an event that never came.
        EventCenter::AddEvent(
            &owner, EventCenterName::UserInfo,
            {&owner, [&](const std::any& user) { heard = std::any_cast<UserInfo>(user).Logintype + 1; }});
        Log::SetForceOpenLog(true);
        TakeLog();
        Login(LoginType::WeChat);
        // Plays the phone's side, which hands over the service's text once the player has agreed
        // there.
        WeChatAppAdapter::Instance().NativeLoginCallBack(answer);
        EXPECT_EQ(steps, expected);
        const bool isIn = steps.find("LoginSuc") != std::string::npos;
        EXPECT_EQ(!Stored().empty(), isIn);
        EXPECT_EQ(heard > 0, isIn);
        const std::string log = TakeLog();
        // The ids of the service all begin with o6-, so this one search covers both. They may be
        // kept only as hashes.
        EXPECT_EQ(log.find("o6-"), std::string::npos) << log;
        if (isIn) {
            EXPECT_EQ(AppLogin::userInfo()->OpenID, Tools::md5("o6-open"));
            // The service sends a number, the user holds text.
            EXPECT_EQ(AppLogin::userInfo()->Sex, "1");
            EXPECT_EQ(Stored().find("o6-"), std::string::npos);
        }
    }
}

TEST_F(LoginTest, TheCloudIsAskedOnceADevice) {
    ExpectError("WeChatAppAdapter Is Not Init");
    struct Case {
        LoginType type;
        bool inGame;
        std::vector<CosResult::Type> heads, data; // answers, one after the other
        const char* questions; // h: is there a save? a: may it come? d: get it; f: the player is told and tries again
        bool isMarked;
        CosResult::Type choice = CosResult::Suc;
        const char* folder = "/cloud"; // none: there is no storage
    };
    using enum CosResult::Type;
    // The last row in full: no network, so he is told and retries (hf); there is a save, he wants
    // it, but fetching it fails (hadf); the third round succeeds (had). The device is marked once
    // the matter is settled, be it that there is no save, that it was fetched or that he declined
    // it. After leaving on a network error, or when logging in during the game, it stays open for
    // the next time.
    const Case cases[] = {
        {LoginType::Guest, false, {}, {}, "", false},
        {LoginType::WeChat, false, {}, {}, "", false, Suc, ""},
        {LoginType::WeChat, false, {Fail}, {}, "h", true},
        {LoginType::WeChat, false, {Suc}, {Suc}, "had", true},
        {LoginType::WeChat, false, {Suc}, {}, "ha", true, Fail}, // he keeps his game
        {LoginType::WeChat, true, {Suc}, {}, "h", false},
        {LoginType::WeChat, false, {NetWorkError}, {}, "hl", false}, // he goes on without it
        {LoginType::WeChat, false, {Suc}, {}, "hal", false, NetWorkError},
        {LoginType::WeChat, false, {NetWorkError, Suc, Suc}, {Fail, Suc}, "hfhadfhad", true},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.questions);
        Singletons::DisposeAll();
        Settings::Instance().Set("CloudSave", Format(R"({{"folder": "{}"}})", test.folder));
        engine::Preferences::Get().Remove("CheckCloudData");
        // A stored user of the wanted type gets in without a bridge, so only the cloud is left to
        // ask.
        Store(test.type);
        std::string questions;
        std::size_t heads = 0, data = 0;
        CloudCheck& cloud = CloudCheck::Instance();
        // These functions answer at once, so the whole exchange is over when Login returns. A
        // question beyond the scripted answers makes at() throw.
        cloud.HeadData = [&](const CloudCheck::Answer& answer) {
            questions += 'h';
            answer(CosResult{test.heads.at(heads++), ""});
        };
        cloud.GetData = [&](const CloudCheck::Answer& answer) {
            questions += 'd';
            answer(CosResult{test.data.at(data++), ""});
        };
        cloud.Ask = [&](const CloudCheck::Answer& answer) {
            questions += 'a';
            answer(CosResult{test.choice, ""});
        };
        cloud.Failed = [&](const Callback<>& retry, const Callback<>& leave) {
            // The last letter of the row decides what the player does: l lets him leave, anything
            // else makes him try again.
            const bool leaves = std::string_view(test.questions).ends_with('l');
            questions += leaves ? 'l' : 'f';
            (leaves ? leave : retry)();
        };
        std::string answers;
        const LoginGame::Answer answer(
            &owner, [&](bool ok, const std::string& message) { answers += (ok ? "in" : "out") + message + ";"; });
        (test.inGame ? LoginGame::LoginInGame : LoginGame::Login)(test.type, answer);
        // Exactly one answer, however many retries there were, and trouble with the cloud never
        // keeps him out.
        EXPECT_EQ(answers, "in;");
        EXPECT_EQ(questions, test.questions);
        EXPECT_EQ(engine::Preferences::Get().Has("CheckCloudData"), test.isMarked);
        if (test.isMarked) {
            // On a marked device a second login must not add a letter.
            LoginGame::Login(test.type, answer);
            EXPECT_EQ(questions, test.questions);
        }
    }
    Singletons::DisposeAll();
    UserInfo::Delete();
    std::string message;
    // Neither a stored user nor a bridge: the login itself fails, and that reaches the caller as
    // the message -1.
    LoginGame::Login(LoginType::WeChat,
                     {&owner, [&](bool ok, const std::string& text) { message = ok ? "in" : text; }});
    EXPECT_EQ(message, "-1");
}

TEST_F(LoginTest, FriendsSeeWhatAPlayerIsProudOf) {
    ExpectError("WeChatAppAdapter Is Not Init");
    Settings::Instance().Set("AppLoginAsset", R"({"WxAccountID": "gh_cafe"})");
    // Drops what is already waiting, so that the lists below hold only the reports of sharing.
    Reports::TakeWaiting();
    WeChatAppAdapter::Instance().WeChatShare(ShareType::Share_Ladder); // nobody to show it to
    EXPECT_TRUE(Reports::TakeWaiting().empty());
    const TestBridge& bridge = UseBridge();
    // Having a bridge isn't enough; the adapter shares only after its own Init.
    WeChatAppAdapter::Instance().Init("", "");
    WeChatAppAdapter::Instance().WeChatShare(ShareType::Share_Hardware1);
    // The account comes from the settings above, the text and the picture from the kind of share.
    EXPECT_EQ(bridge.asked, "gh_cafe|我的硬件跑分已经超过了全国99%的玩家|Share_Hardware.jpg");
    const auto events = Reports::TakeWaiting();
    ASSERT_EQ(events.size(), 1U);
    EXPECT_EQ(events[0], "分享好友 分享方式=硬件分数");
}

TEST_F(LoginTest, NewVersions) {
    ExpectError("获得本地versioncode失败");
    int asked = 0;
    std::string answer;
    // Each call is a new run of the game with its own settings. The transport is put in after
    // DisposeAll, so it is in place before the first request, and it reads the answer when it is
    // asked, so the answer can be changed between runs.
    const auto start = [&](const std::string& settings) {
        Singletons::DisposeAll();
        Settings::Instance().Set("VersionService", settings);
        Settings::Instance().Set("VexSDK/VexSDKSetting", R"({"channelName": "TapTap"})");
        HttpRequest::Instance().transport = [&](WebRequest request) {
            ++asked;
            EXPECT_EQ(request.url, "http://versions/api/corvel_getversion_tt_new2.php");
            request.ok = true;
            request.text = answer;
            return request;
        };
        UpdateVersionHelper::StartGetVersionInfo();
        Settle();
    };
    // Without a host there is nobody to ask. The count of 0 checked below covers this run too.
    start(R"({"host": ""})");
    engine::Preferences::Get().Set("IsAgreement", "0");
    answer = R"({"update": true, "version": 12.9, "splash": 30, "url": "https://cafe"})";
    start(R"({"host": "http://versions"})");
    EXPECT_EQ(asked, 0); // nobody is asked before the player has agreed
    engine::Preferences::Get().Set("IsAgreement", "1");
    // The check isn't started again. The one already begun has to notice the agreement by itself
    // within these frames.
    Frames(2);
    Settle();
    EXPECT_EQ(asked, 1);
    ASSERT_NE(UpdateVersionHelper::readedVersionInfo(), nullptr);
    EXPECT_EQ(engine::Preferences::Get().GetInt("SplashAdNum"), 30);
    UpdateVersionHelper::OpenPopIfNewVersionIsReady();
    EXPECT_TRUE(UpdateVersionHelper::hasWatchedUpdateVersionPop()); // without a number this one counts as 0

    // An answer that can't be read gives no version, and the number of splash ads from the run
    // before stays as it was.
    answer = "<html>";
    start(R"({"host": "http://versions"})");
    EXPECT_EQ(UpdateVersionHelper::readedVersionInfo(), nullptr);
    EXPECT_EQ(engine::Preferences::Get().GetInt("SplashAdNum"), 30);
}

} // namespace
} // namespace cafe

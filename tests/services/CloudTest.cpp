#include "../platform/LocalServer.h"
#include "../platform/PlatformWorld.h"

#include "core/FileUtil.h"
#include "core/GetServerTime.h"
#include "core/SecretHelper.h"
#include "platform/HttpRequest.h"
#include "platform/NativeLoadingDialog.h"
#include "platform/cloud/FolderCloud.h"
#include "platform/cloud/ZipHelper.h"
#include "services/cloud/BackupNote.h"
#include "services/cloud/CosAdapter.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {
namespace {

namespace fs = std::filesystem;

// Answers each request as it is told to, at once or never.
struct ScriptedCloud final : CloudBridge {
    bool IsThere() const override { return true; }
    void headData(const std::string& json, Answer answer) override { Run(json, answer); }
    void getData(const std::string& json, Answer answer) override { Run(json, answer); }
    void putData(const std::string& json, MayReplace, Answer answer) override { Run(json, answer); }

    void Run(const std::string& json, const Answer& answer) {
        description = json;
        answers.push_back(answer);
        if (!says.empty()) {
            answer(says);
        }
    }
    std::string says, description;
    std::vector<Answer> answers;
};

struct CloudTest : PlatformWorld {
    CloudTest() {
        SLTools::Init();
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
        Log::SetForceOpenLog(true);
        GameDataManager::Record<UserDataModel>().Name = "Li";
        GameDataManager::Record<UserDataModel>().SaveData();
        GameDataManager::Record<DailyUserData>().SaveData();
        FileUtil::WriteFile("InBagItemUserData", "{}");
        Begin(LoginType::WeChat);
    }
    ~CloudTest() override { Log::SetForceOpenLog(false); }
    // A program in which that player has logged in before.
    static void Begin(LoginType type) {
        AppLogin::Dispose();
        UserInfo user = UserInfo::CreateTemp();
        user.UnionID = "0123456789abcdef";
        user.Logintype = static_cast<int>(type);
        user.Save();
    }
    static ScriptedCloud& Script(std::string_view says) {
        auto made = std::make_unique<ScriptedCloud>();
        ScriptedCloud& cloud = *made;
        cloud.says = says;
        CloudBridge::Use(std::move(made));
        return cloud;
    }
    static void Set(const std::string& keyHost, const std::string& timeHost) {
        Settings::Instance().Set("CloudSave", Format(R"({{"keyHost": "{}", "timeHost": "{}", "bucket": "cafe-saves",)"
                                                     R"("credentialPrefix": "mycafes:"}})",
                                                     keyHost, timeHost));
    }

    using Operation = void (*)(CosAdapter::Answer);
    static constexpr auto kAny = [](const fs::path&) { return true; }; // copy may be replaced
    static constexpr Operation kHead = [](CosAdapter::Answer answer) { CosAdapter::Instance().HeadData(answer); };
    static constexpr Operation kPut = [](CosAdapter::Answer answer) { CosAdapter::Instance().PutData(kAny, answer); };
    static constexpr Operation kGet = [](CosAdapter::Answer answer) { CosAdapter::Instance().GetData(answer); };

    // "1 未查询到存档"; several answers would stand one after the other.
    std::string Ask(Operation operation) {
        std::string all;
        operation({&owner, [&](const CosResult& result) {
                       all += Format("{} {}", static_cast<int>(result.type), result.msg);
                   }});
        Until([&] { return !all.empty(); });
        Settle();
        EXPECT_FALSE(NativeLoadingDialog::Instance().IsShown());
        return all;
    }
    static std::string SavedName() { return SLTools::Load<UserDataModel>().Name; }
};

TEST_F(CloudTest, GuestsHaveNoCopyAndNobodyIsAsked) {
    const ScriptedCloud& cloud = Script("true");
    LocalServer server([](const std::string&) { return LocalServer::Ok("{}"); });
    Set(server.Url(""), server.Url(""));
    Begin(LoginType::Guest);
    EXPECT_EQ(Ask(kHead), "2 用户信息不正确,不能查询云存档");
    EXPECT_EQ(Ask(kPut), "2 用户信息不正确,不能上传云存档");
    EXPECT_EQ(Ask(kGet), "2 用户信息不正确,不能下载云存档");
    EXPECT_TRUE(cloud.answers.empty());
    EXPECT_TRUE(server.Requests().empty());
}

TEST_F(CloudTest, AKeyIsAskedForWithTheRightTime) {
    LocalServer server([](const std::string& request) {
        return LocalServer::Ok(request.starts_with("GET /time_json.php ")
                                   ? R"({"time": 1700000000})"
                                   : R"({"secretid": "id", "secretkey": "k3y", "token": "t0ken", "region": null})");
    });
    Set(server.Url(""), server.Url(""));
    const ScriptedCloud& cloud = Script("true");
    TakeLog();
    EXPECT_EQ(Ask(kPut), "0 存档上传成功");

    const std::vector<std::string> requests = server.Requests();
    ASSERT_EQ(requests.size(), 2U);
    EXPECT_TRUE(requests[1].starts_with("POST /cos/tmpkey "));
    const auto body = JsonUtil::FromJson<COSPostData>(requests[1].substr(requests[1].find("\r\n\r\n") + 4));
    ASSERT_TRUE(body);
    EXPECT_EQ(body->action, "put");
    EXPECT_EQ(SecretHelper::AesDecrypt_ECB(body->credential), "mycafes:1700000000:0123456789abcdef");

    const auto token = CosTempToken::FromAnswer(cloud.description);
    ASSERT_TRUE(token);
    EXPECT_EQ(token->secretkey, "k3y");
    EXPECT_EQ(token->bucket, "cafe-saves");
    EXPECT_EQ(token->cosPath, "0123456789abcdef/clouddata.zip");
    EXPECT_TRUE(fs::exists(token->updateFilePath));
    const std::string log = TakeLog();
    for (const std::string& secret : {std::string("k3y"), std::string("t0ken"), body->credential, token->userID}) {
        EXPECT_EQ(log.find(secret), std::string::npos) << log;
    }
}

TEST_F(CloudTest, ServersThatFail) {
    constexpr const char* kTime = R"({"time": 1700000000})";
    struct Case {
        const char* what;
        std::string time, key; // answers; "" is silence
        const char* head;
    };
    const Case cases[] = {
        {"silent clock", "", LocalServer::Ok("{}"), "2 网络错误"},
        {"clock without a time", LocalServer::Ok("<html>"), LocalServer::Ok("{}"), "2 网络错误"},
        {"silent key host", LocalServer::Ok(kTime), "", "2 网络错误"},
        {"an error", LocalServer::Ok(kTime), LocalServer::Status("500 Oops", "{}"), "2 网络错误"},
        {"a refusal", LocalServer::Ok(kTime), LocalServer::Ok(R"({"err_code": 3, "err_msg": "no"})"), "2 网络错误"},
        {"an answer that breaks off", LocalServer::Ok(kTime), LocalServer::Ok("{}").replace(52, 1, "9"), "2 网络错误"},
        {"a way to a file", LocalServer::Ok(kTime),
         LocalServer::Status("302 Found", "", "Location: file:///etc/hostname\r\n"), "2 网络错误"},
        {"another kind of answer", LocalServer::Ok(kTime), LocalServer::Ok("<html>hello"), "1 未查询到存档"},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.what);
        HttpRequest::Instance().timeout = test.time.empty() || test.key.empty() ? 1 : 15;
        LocalServer server(
            [&](const std::string& request) { return request.starts_with("GET") ? test.time : test.key; });
        Set(server.Url(""), server.Url(""));
        const ScriptedCloud& cloud = Script("false");
        EXPECT_EQ(Ask(kHead), test.head);
        EXPECT_EQ(cloud.answers.size(), test.head[0] == '1' ? 1U : 0U);
        if (!cloud.answers.empty()) {
            EXPECT_EQ(CosTempToken::FromAnswer(cloud.description)->otherStr, "<html>hello");
        }
    }
    Set("http://127.0.0.1:1", "http://127.0.0.1:1");
    EXPECT_EQ(Ask(kHead), "2 网络错误");
}

TEST_F(CloudTest, EachRequestHasOneAnswer) {
    const struct {
        const char* says;
        const char *head, *put, *get;
    } cases[] = {
        {"true", "0 查询存档成功", "0 存档上传成功", "1 下载存档成功,但解压失败"}, // it says so, but nothing came
        {"false", "1 未查询到存档", "1 存档上传失败", "1 下载存档失败"},
        {"True", "2 网络错误", "1 存档上传失败", "1 下载存档失败"},
        {"", "2 网络错误", "1 存档上传失败", "1 下载存档失败"}, // never
    };
    CosAdapter::Instance().patience = std::chrono::milliseconds(50);
    for (const auto& test : cases) {
        SCOPED_TRACE(test.says);
        ScriptedCloud& cloud = Script(test.says);
        EXPECT_EQ(Ask(kHead), test.head);
        EXPECT_EQ(Ask(kPut), test.put);
        EXPECT_EQ(Ask(kGet), test.get);
        std::string late;
        CosAdapter::Instance().HeadData({&owner, [&](const CosResult& result) { late += result.msg; }});
        late.clear();
        cloud.answers.front()("true"); // to a question that is long over
        EXPECT_EQ(late, "");
        Until([&] { return !late.empty() || *test.says != '\0'; });
    }
    EXPECT_EQ(SavedName(), "Li");

    CloudBridge::Use(std::make_unique<CloudBridge>()); // as delivered
    EXPECT_EQ(Ask(kHead), "2 网络错误");
}

TEST_F(CloudTest, TheNewerOfTwoQuestionsHearsBothAnswers) {
    ScriptedCloud& cloud = Script("");
    std::string first, second;
    CosAdapter& adapter = CosAdapter::Instance();
    adapter.HeadData({&owner, [&](const CosResult& result) { first += result.msg; }});
    adapter.HeadData({&owner, [&](const CosResult& result) { second += result.msg + ";"; }});
    ASSERT_EQ(cloud.answers.size(), 2U);
    cloud.answers[0]("true");
    cloud.answers[1]("false");
    EXPECT_EQ(first, "");
    EXPECT_EQ(second, "查询存档成功;未查询到存档;");
}

TEST_F(CloudTest, ABadCopyChangesNothing) {
    const fs::path cloud = FileUtil::Persistent("cloud"), copy = cloud / "0123456789abcdef/clouddata.zip";
    CloudBridge::Use(std::make_unique<FolderCloud>(cloud));
    ASSERT_EQ(Ask(kPut), "0 存档上传成功");
    const std::string good = FileUtil::ReadFileByPath(copy);
    GameDataManager::Record<UserDataModel>().Name = "Li, later";
    GameDataManager::Record<UserDataModel>().SaveData();
    GameDataSaveBufferHelper::WriteAll();

    const auto zip = [&](const ZipHelper::Files& files) {
        ZipHelper::Zip(files, FileUtil::Persistent("x.zip"));
        return FileUtil::ReadFile("x.zip");
    };
    const std::pair<const char*, std::string> cases[] = {
        {"nothing", ""},
        {"half of it", good.substr(0, good.size() / 2)},
        {"all but the end", good.substr(0, good.size() - 1)},
        {"too large", good + std::string(1 << 20, ' ')},
        {"names that lead elsewhere", zip({{"../UserDataModel", "{}"}, {"/UserDataModel", "{}"}})},
        {"an unreadable record", zip({{"UserDataModel", R"({"Name": "x"})"}, {"DailyUserData", "?"}})},
        {"another page", "<html>"},
    };
    for (const auto& [what, bytes] : cases) {
        SCOPED_TRACE(what);
        FileUtil::WriteFileByPath(copy, bytes);
        EXPECT_EQ(Ask(kGet), "1 下载存档成功,但解压失败");
        EXPECT_EQ(SavedName(), "Li, later");
    }
    FileUtil::WriteFileByPath(copy, good);
    EXPECT_EQ(Ask(kGet), "0 下载存档并解压成功");
    EXPECT_EQ(SavedName(), "Li");
}

TEST_F(CloudTest, TheLatestNoteOfABackup) {
    const struct {
        const char *begun, *done;
        std::int64_t time;
        const char* members;
    } cases[] = {
        {"", "", 0, ""},
        {"500:25", "", 500, "25"},
        {"", "500:30", 500, "30"},
        {"500:25", "500:30", 500, "25"},
        {"500:25", "501:30", 501, "30"},
        {"x:25", "501:30", 501, "30"},
        {"500:25:7", "", 0, ""},
        {"500", "", 0, ""},
    };
    for (const auto& test : cases) {
        UserDataModel game;
        game.beginBackupInfo = test.begun;
        game.sucBackupInfo = test.done;
        const BackupNote note = BackupNote::LatestOf(game).value_or(BackupNote());
        EXPECT_EQ(note.time, test.time) << test.begun << ' ' << test.done;
        EXPECT_EQ(note.members, test.members) << test.begun << ' ' << test.done;
    }
}

// Any other may be all that is left of somebody's game.
TEST_F(CloudTest, OnlyCopiesThatHeKnowsMayBeReplaced) {
    const auto copy = [](std::string note) {
        UserDataModel game;
        game.beginBackupInfo = std::move(note);
        return game;
    };
    constexpr std::int64_t kDay = 86'400;
    const std::int64_t now = GetServerTime::Now();
    const struct {
        const char* what;
        std::string refused, later; // notes of two copies that aren't his
        bool isKnown;               // the first one, when his own hasn't arrived
    } cases[] = {
        {"sound ones", Format("{}:5", now - kDay), Format("{}:6", now - 60), true},
        {"their clock was ahead", Format("{}:5", now + 35 * kDay), Format("{}:6", now + 36 * kDay), true},
        {"they can't be read", "", "", false},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.what);
        EXPECT_FALSE(BackupNote::MayReplace(copy(test.refused)));
        BackupNote::LetReplace(copy(test.refused)); // he was asked, and keeps his game
        EXPECT_TRUE(BackupNote::MayReplace(copy(test.refused)));
        const UserDataModel own = copy(BackupNote::Write(now, 7));
        BackupNote::LetReplace(own);
        EXPECT_TRUE(BackupNote::MayReplace(own));
        EXPECT_EQ(BackupNote::MayReplace(copy(test.refused)), test.isKnown);
        EXPECT_FALSE(BackupNote::MayReplace(copy(test.later)));

        // His next one fails while the first is still on its way.
        BackupNote::LetReplace(copy(test.refused));
        BackupNote::LetReplace(copy(BackupNote::Write(now + 5, 7)));
        BackupNote::LetReplace(copy(test.refused));
        EXPECT_TRUE(BackupNote::MayReplace(own));
    }
}

// The disk has kept the earlier one waiting.
TEST_F(CloudTest, AnEarlierBackupDoesNotReplaceTheNextOne) {
    UserDataModel next;
    next.beginBackupInfo = BackupNote::Write(GetServerTime::Now(), 7);
    const fs::path archive = FileUtil::Persistent("next.zip");
    ASSERT_TRUE(ZipHelper::Zip({{"UserDataModel", next.ToJson()}}, archive));
    const auto earlier = BackupNote::WhatMayBeReplaced();
    BackupNote::LetReplace(next);
    EXPECT_FALSE(earlier(archive));
    EXPECT_TRUE(BackupNote::WhatMayBeReplaced()(archive));
}

} // namespace
} // namespace cafe

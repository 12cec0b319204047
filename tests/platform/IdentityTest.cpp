/*
 * Runs the identity client against the loopback service of IdentityWorld and checks what it sends,
 * how it reads answers and what it leaves on the disk. A request made through Keep() is answered
 * later, so a test either waits for the request to reach the server and takes it apart, or waits
 * for the answer with Wait(). Most tests are tables whose rows share one fixture, so anything a
 * row leaves behind has to be reset or measured against a count taken before it. ID numbers, ages
 * and kept data are checked without the network.
 */
#include "IdentityWorld.h"

#include "core/FileUtil.h"
#include "platform/consent/AuthenticationCfg.h"
#include "platform/consent/Pop_Authentication.h"
#include "platform/consent/Pop_NonageTip.h"

#include <nlohmann/json.hpp>

namespace cafe {
namespace {

using Json = nlohmann::json;

struct IdentityTest : IdentityWorld {
    // The callback is tied to the fixture's owner and overwrites the answer, so only the latest
    // one can be read.
    Authentication::Answer Keep() {
        return {&owner, [this](const ResponseData& data) { answer = data; }};
    }
    void Wait() {
        EXPECT_TRUE(Until([this] { return answer.has_value(); }));
    }
    // Empty until an answer comes. Wait() looks at nothing else, so a second request needs a reset
    // first.
    std::optional<ResponseData> answer;
};

// The leading line break ties the name to the start of a header line, and the 4 counts that break
// and the colon with its space: for "\r\nsign: ab" at 0 the value begins at 0 + 4 + 4 = 8. A
// header that isn't there gives an empty string.
std::string Header(const std::string& request, const std::string& name) {
    const std::size_t at = request.find("\r\n" + name + ": ");
    const std::size_t begin = at + name.size() + 4;
    return at == std::string::npos ? "" : request.substr(begin, request.find("\r\n", begin) - begin);
}
std::string Body(const std::string& request) {
    return request.substr(request.find("\r\n\r\n") + 4);
}

TEST_F(IdentityTest, RequestsAreEncryptedAndSigned) {
    // The timestamps header is expected to be these ten digits with 123 behind them,
    // 1781353800123. The test compares only the first eight digits, which leaves the clock room to
    // run on to 1781353899.
    GetServerTime::Instance().Agree(1781353800);
    Log::SetForceOpenLog(true);
    TakeLog();
    struct Case {
        const char *settings, *testCode, *first; // line of the request
        // What a query adds to the signed text. Its ai travels in the address and not in a header,
        // yet it is signed like one.
        std::string signedAi;
        std::function<void(const std::string& code)> ask;
    };
    const std::string ai = Tools::md5(kAdult);
    const auto check = [&](const std::string& code) { Authentication::GetIdCard("张三", kAdult, ai, Keep(), code); };
    const auto query = [&](const std::string& code) { Authentication::QueryIdCard(ai, Keep(), code); };
    const auto report = [&](const std::string& code) { Authentication::Loginout(ai, kPi, 1, code); };
    // It begins with a comma because UseService puts it behind the last of its own settings. The
    // test credentials equal the ordinary ones, so the same checks of headers, signature and
    // content fit both modes.
    constexpr const char* kTest = R"(, "isTest": true, "appID_test": "app", "bizId_test": "biz", "testDeviceId": "dev",
                                     "secretKey_test": "00112233445566778899aabbccddeeff")";
    // The test address needs both the test settings and a code: the second row has only the code,
    // the fifth only the settings, and both go to the ordinary address.
    const Case cases[] = {
        {"", "", "POST /idcard/authentication/check HTTP", "", check},
        {"", "code", "POST /idcard/authentication/check HTTP", "", check}, // codes are for the test mode
        {"", "", "GET /idcard/authentication/query?ai=", "ai" + ai, query},
        {"", "", "POST /behavior/collection/loginout HTTP", "", report},
        {kTest, "", "POST /idcard/authentication/check HTTP", "", check},
        {kTest, "code", "POST /t/test/authentication/check/code HTTP", "", check},
        {kTest, "code", "GET /t/test/authentication/query/code?ai=", "ai" + ai, query},
        {kTest, "code", "POST /t/test/collection/loginout/code HTTP", "", report},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.first);
        UseService(test.settings);
        Answer({Result(0, kPi)});
        // The server keeps the requests of all rows, so a new one shows only as growth of the
        // list.
        const std::size_t before = Requests().size();
        test.ask(test.testCode);
        EXPECT_TRUE(Until([&] { return Requests().size() > before; }));
        Settle();
        const std::string request = Requests().back(), body = Body(request);
        EXPECT_TRUE(request.starts_with(test.first)) << request.substr(0, 80);
        EXPECT_EQ(Header(request, "Content-Type"), "application/json;charset=utf-8");
        EXPECT_EQ(Header(request, "appId") + Header(request, "bizId"), "appbiz");
        EXPECT_EQ(Header(request, "ai"), "");
        const std::string stamp = Header(request, "timestamps");
        EXPECT_EQ(stamp.size(), 13U);
        EXPECT_TRUE(stamp.starts_with("17813538") && stamp.ends_with("123")) << stamp;
        // The order is fixed: key, ai of a query, header names with their values from appId to
        // timestamps, then the body as it was sent, still encrypted. A GET signs an empty body.
        EXPECT_EQ(Header(request, "sign"),
                  Authentication::SHA256(kKey + test.signedAi + "appIdappbizIdbiztimestamps" + stamp + body));

        // A query has no body, so there is nothing to decrypt.
        if (body.empty()) {
            continue;
        }
        const Json envelope = Json::parse(body);
        ASSERT_EQ(envelope.size(), 1U);
        const std::string content = AesGcm::Decrypt(envelope["data"].get<std::string>(), kKey);
        if (request.find("loginout") == std::string::npos) {
            // Compared as text and not as JSON, so the order of the three fields counts too.
            EXPECT_EQ(content, Format(R"({{"name":"张三","idNum":"{}","ai":"{}"}})", kAdult, ai));
        } else {
            const Json record = Json::parse(content)["collections"][0];
            const bool isTest = *test.settings != '\0';
            // The ai is itself a hash of the ID number, so si is a hash of a hash.
            EXPECT_EQ(record["si"], Tools::md5(ai));
            EXPECT_EQ(record["pi"], kPi);
            EXPECT_EQ(record["bt"], 1);
            EXPECT_EQ(record["ct"], isTest ? 2 : 0);
            EXPECT_EQ(record.contains("di"), isTest);
        }
    }
    // The signatures above were compared with the client's own SHA256, which would agree with
    // itself even if it were wrong. This is the published digest of "abc".
    EXPECT_EQ(Authentication::SHA256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    ExpectDiscreet(TakeLog());
}

TEST_F(IdentityTest, Answers) {
    struct Case {
        std::string text;
        int errcode, status;
        const char* pi;
    };
    // Each field falls back by itself: errcode and status to -1, pi to an empty string. A value of
    // the wrong type counts as none, so the status "0" in quotes gives -1 and the pi 5 gives "".
    // The errmsg is the whole text received, not the field of that name.
    const Case cases[] = {
        {Result(0, kPi), 0, 0, kPi},
        {R"({"errcode": 0, "data": {"result": {"status": 1}}})", 0, 1, ""},
        {R"({"errcode": 0, "data": {"result": {"status": "0", "pi": 5}}})", 0, -1, ""},
        {R"({"errcode": 0, "data": []})", 0, -1, ""},
        {R"({"errcode": 2004, "errmsg": "no"})", 2004, -1, ""},
        {R"({"errmsg": "no"})", -1, -1, ""},
        {"<html>", -1, -1, ""},
        {"", -1, -1, ""},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.text);
        const ResponseData data = Authentication::GetResult(test.text);
        EXPECT_EQ(data.errcode, test.errcode);
        EXPECT_EQ(data.status, test.status);
        EXPECT_EQ(data.pi, test.pi);
        EXPECT_EQ(data.errmsg, test.text);
    }
}

TEST_F(IdentityTest, EverybodyGetsAnAnswer) {
    ExpectError("a key has 32 hexadecimal digits");
    struct Case {
        const char *what, *name, *id, *settings;
        int errcode;
    };
    // This one names the live server, so the empty request list at the end shows that nothing is
    // sent with such a key.
    const std::string wrongKey =
        Format(R"({{"checkHost": "{}", "secretKey": "short", "appID": "a", "bizId": "b"}})", Host());
    // Nothing is expected to listen on port 1, so a request that does go out ends in kNoAnswer.
    // The first two rows expect kRefused with these same settings, which shows that they are
    // turned down before the network.
    const std::string noServer =
        Format(R"({{"checkHost": "http://127.0.0.1:1", "secretKey": "{}", "appID": "a", "bizId": "b"}})", kKey);
    // The rows point into the two strings above, which have to outlive them.
    const Case cases[] = {
        {"no name", "", kAdult, noServer.c_str(), ResponseData::kRefused},
        {"17 characters", "张三", "11010519491231002", noServer.c_str(), ResponseData::kRefused},
        {"broken settings", "张三", kAdult, "{", ResponseData::kNoAnswer},
        {"no key", "张三", kAdult, wrongKey.c_str(), ResponseData::kNoAnswer},
        {"no network", "张三", kAdult, noServer.c_str(), ResponseData::kNoAnswer},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.what);
        Settings::Instance().Set("AuthenticationAsset", test.settings);
        Authentication::Dispose();
        // Otherwise Wait() would be content with the answer of the row before.
        answer.reset();
        Authentication::GetIdCard(test.name, test.id, "ai", Keep());
        Wait();
        EXPECT_EQ(answer->errcode, test.errcode);
    }
    EXPECT_TRUE(Requests().empty());
}

TEST_F(IdentityTest, CredentialsFromTheMakers) {
    struct Case {
        const char *settings, *text, *appID;
    };
    constexpr const char* kTwo = R"({"data": [{"name": "first", "appID": "1"}, {"name": "universal", "appID": "u"}]})";
    // 99 takes the entry called universal; 2 ends at "first", the second of its titles; 1 has only
    // a title that no entry bears and changes nothing; 7 has no title to go by and takes the first
    // entry, if there is one. A list that is cut off changes nothing either.
    const Case cases[] = {
        {R"({"netCfg": 99})", kTwo, "u"},
        {R"({"netCfg": 2, "titles": ["other", "first"]})", kTwo, "1"},
        {R"({"netCfg": 1, "titles": ["other"]})", kTwo, "old"},
        {R"({"netCfg": 7})", kTwo, "1"},
        {R"({"netCfg": 7})", R"({"data": []})", "old"},
        {R"({"netCfg": 99})", R"({"data": [{"appID": )", "old"},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(std::string(test.settings) + test.text);
        Settings::Instance().Set("AuthenticationAsset", test.settings);
        // A marker that survives only if Apply leaves the credentials alone.
        Authentication::Instance().appID = "old";
        AuthenticationCfg::Apply(test.text);
        EXPECT_EQ(Authentication::Instance().appID, test.appID);
    }
}

TEST_F(IdentityTest, NumbersAndAges) {
    // This is the first second of that day in China, while in UTC it is still 16:00 on the 14th. A
    // date taken in the wrong zone would make the person born on 15 June 2008 17 instead of 18.
    GetServerTime::Instance().Agree(1781452800); // 15 June 2026 in China
    // POSIX zones count westwards, so UTC-8 lies eight hours east of Greenwich.
    Clock().SetZone("UTC-8");
    struct Case {
        const char* number;
        bool isRight;
        int age;
    };
    // The first adult was born on 31 December 1949: 2026 - 1949 = 77, less one as the birthday is
    // still to come. The numbers with no such region, day or year have a correct check digit, so
    // only that one part can refuse them. The six Chinese numerals take 18 bytes in UTF-8, so a
    // look at the size alone would let them pass. A number that is refused has the age 0.
    const Case cases[] = {
        {kAdult, true, 76},
        {"11010519491231002x", true, 76},
        {"110105194912310021", false, 0},
        {kMinor, true, 16},
        {"110101200806150029", true, 18}, // today
        {"110101200806160024", true, 17}, // tomorrow
        {"100101199001010013", false, 0}, // no such region,
        {"110101199002300014", false, 0}, // no such day,
        {"110101000001010014", false, 0}, // no such year
        {"1101051949123100", false, 0},
        {"一一〇一〇五", false, 0},
        {"", false, 0},
    };
    for (const Case& test : cases) {
        EXPECT_EQ(Pop_Authentication::CheckChinaIDCardNumberFormat(test.number), test.isRight) << test.number;
        EXPECT_EQ(Pop_NonageTip::CalculateAge(test.number), test.age) << test.number;
    }
}

TEST_F(IdentityTest, OnlyThisCopyOfTheGameReadsWhatIsKept) {
    DefaultAuthentication kept;
    kept.SaveAuthentication("张三", kAdult);
    kept.SavePi(kPi);
    EXPECT_EQ(kept.GetName() + kept.GetIDNumber() + kept.GetPi(), std::string("张三") + kAdult + kPi);
    // The preferences may hold these values only in a form that shows none of them as plain text.
    ExpectDiscreet(Preference("AuthenticationName") + Preference("AuthenticationIdNumber") +
                   Preference("AuthenticationPi"));

    const FileUtil::Path folder = FileUtil::Persistent("identity");
    using std::filesystem::perms;
    // The folder is checked as well as the key: neither may give any right to the group or to
    // others.
    for (const FileUtil::Path& path : {folder, folder / "key"}) {
        EXPECT_EQ(std::filesystem::status(path).permissions() & (perms::group_all | perms::others_all), perms::none);
    }
    // The same object goes on reading, so it has to notice the new key in the file. What another
    // key encrypted reads as empty, not as garbled text.
    FileUtil::WriteFileByPath(folder / "key", kKey); // the preferences were copied to another device
    EXPECT_EQ(kept.GetIDNumber() + kept.GetPi(), "");
    // With the key gone the old value is lost, but the next save has to make a new folder and key
    // and work again.
    std::filesystem::remove_all(folder);
    EXPECT_EQ(kept.GetPi(), "");
    kept.SavePi(kPi);
    EXPECT_EQ(kept.GetPi(), kPi);
}

} // namespace
} // namespace cafe

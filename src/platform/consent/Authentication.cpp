#include "platform/consent/Authentication.h"

#include "core/AesGcm.h"
#include "core/JsonValue.h"
#include "core/LLog.h"
#include "engine/text/Utf.h"
#include "engine/time/Clock.h"
#include "platform/HttpRequest.h"
#include "platform/Tools.h"

#include <boost/algorithm/hex.hpp>
#include <nlohmann/json.hpp>
#include <openssl/evp.h>

namespace cafe {
namespace {

using Json = nlohmann::ordered_json;

void Info(std::string_view message) {
    Log::i("[实名认证]===" + std::string(message));
}

void Refuse(const Authentication::Answer& callAction, int errcode, std::string message) {
    ResponseData data;
    data.errcode = errcode;
    data.errmsg = std::move(message);
    callAction(data);
}

// The service gets the headers and, as their seal, a hash over them, the body and the common key.
HttpHeaders Sign(const Authentication& from, const std::string& ai, const std::string& body) {
    const std::string timestamps = std::to_string(Tools::GetNowTimeStamp()) + "123"; // reads as milliseconds
    std::string text = from.secretKey;
    if (!ai.empty()) {
        text += "ai" + ai;
    }
    text += "appId" + from.appID + "bizId" + from.bizId + "timestamps" + timestamps + body;
    return {{"Content-Type", "application/json;charset=utf-8"},
            {"appId", from.appID},
            {"bizId", from.bizId},
            {"timestamps", timestamps},
            {"sign", Authentication::SHA256(text)}};
}

// Addresses in test mode name the case that is tried.
struct Endpoint {
    const char *path, *testPath;
};
constexpr Endpoint kCheck{"/idcard/authentication/check", "/test/authentication/check/"};
constexpr Endpoint kQuery{"/idcard/authentication/query", "/test/authentication/query/"};
constexpr Endpoint kReport{"/behavior/collection/loginout", "/test/collection/loginout/"};

std::string Address(const Endpoint& endpoint, const std::string& host, const AuthenticationAsset& asset,
                    const std::string& testCode) {
    const bool isTried = !testCode.empty() && Authentication::Instance().isTest;
    return isTried ? asset.testHost + endpoint.testPath + testCode : host + endpoint.path;
}

// Names are typed by people; a broken letter is no reason to leave them without an answer.
std::string Compact(const Json& json) {
    return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

// Hands over what the service said.
HttpRequest::FinishCallBack Reader(const char* trouble, Authentication::Answer callAction) {
    return {[trouble, callAction](bool ok, const WebRequest& answer) {
        if (!ok) {
            Info(trouble);
            Refuse(callAction, ResponseData::kNoAnswer, "实名认证接口 请求错误");
            return;
        }
        const ResponseData data = Authentication::GetResult(answer.text);
        Info(Format("errcode {}, status {}, {} bytes", data.errcode, data.status, answer.text.size()));
        callAction(data);
    }};
}

int WholeNumber(const Json& object, const char* name, int missing) {
    const auto member = object.find(name);
    return member != object.end() && member->is_number_integer() ? member->get<int>() : missing;
}

} // namespace

bool Authentication::InitConfig() {
    const auto asset = AuthenticationAsset::GetConfig();
    if (!asset) {
        return false;
    }
    Authentication& self = Instance();
    if (asset->isTest) {
        self.secretKey = asset->secretKey_test;
        self.appID = asset->appID_test;
        self.bizId = asset->bizId_test;
        self.isTest = true;
        Info("当前为测试模式, 请在AuthenticationAsset中取消选择测试");
    } else if (self.secretKey.empty() || self.appID.empty() || self.bizId.empty()) {
        self.secretKey = asset->secretKey;
        self.appID = asset->appID;
        self.bizId = asset->bizId;
    }
    return true;
}

void Authentication::GetIdCard(const std::string& name, const std::string& cardID, const std::string& ai,
                               Answer callAction, const std::string& testCode) {
    if (name.empty() || engine::utf::CountUnits(cardID) != 18) {
        Refuse(callAction, ResponseData::kRefused, "姓名或身份证号不正确");
        return;
    }
    if (!InitConfig()) {
        Refuse(callAction, ResponseData::kNoAnswer, "未发现实名认证配置文件");
        return;
    }
    const AuthenticationAsset asset = *AuthenticationAsset::GetConfig();
    const Json content{{"name", name}, {"idNum", cardID}, {"ai", ai}};
    Instance().Post(Address(kCheck, asset.checkHost, asset, testCode), Compact(content), std::move(callAction));
}

void Authentication::Post(const std::string& url, const std::string& content, Answer callAction) {
    std::string body;
    try {
        body = Compact({{"data", AesGcm::Encrypt(content, secretKey)}});
    } catch (const std::exception& e) { // the key in the settings is none
        Log::e("Authentication", e.what());
        Refuse(callAction, ResponseData::kNoAnswer, e.what());
        return;
    }
    Info("Post:" + url);
    HttpRequest::Post(url, body, Sign(*this, "", body), Reader("实名认证接口 请求错误", std::move(callAction)));
}

void Authentication::QueryIdCard(const std::string& ai, Answer callAction, const std::string& testCode) {
    if (!InitConfig()) {
        Refuse(callAction, ResponseData::kNoAnswer, "未发现实名认证配置文件");
        return;
    }
    const AuthenticationAsset asset = *AuthenticationAsset::GetConfig();
    const std::string url = Address(kQuery, asset.queryHost, asset, testCode);
    Info("Get:" + url); // without the player
    HttpRequest::Get(url + "?ai=" + ai, Sign(Instance(), ai, ""),
                     Reader("实名认证结果查询接口 请求错误", std::move(callAction)));
}

void Authentication::Loginout(const std::string& ai, const std::string& pi, int bt, const std::string& testCode) {
    if (!InitConfig()) {
        return;
    }
    const AuthenticationAsset asset = *AuthenticationAsset::GetConfig();
    const bool isTest = Instance().isTest;
    Json record{{"no", 1}, {"si", Tools::md5(asset.sessionPrefix + ai)}, {"bt", bt}, {"ot", GetTimeStamp()}};
    if (isTest) {
        record["di"] = asset.testDeviceId;
    }
    record["ct"] = isTest ? 2 : 0;
    record["pi"] = pi;
    const Json content{{"collections", Json::array({record})}};
    Instance().Post(Address(kReport, asset.queryHost, asset, testCode), Compact(content), {});
}

std::int64_t Authentication::GetTimeStamp() {
    return engine::Clock::Get().Utc();
}

std::string Authentication::SHA256(std::string_view text) {
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    EVP_Digest(text.data(), text.size(), hash, &size, EVP_sha256(), nullptr);
    std::string digits;
    boost::algorithm::hex_lower(hash, hash + size, std::back_inserter(digits));
    return digits;
}

ResponseData Authentication::GetResult(const std::string& text) {
    ResponseData data;
    data.errmsg = text;
    if (!JsonValue::IsObject(text)) { // which also looks at its size and depth
        return data;
    }
    const Json answer = Json::parse(text);
    data.errcode = WholeNumber(answer, "errcode", data.errcode);
    const auto inner = answer.find("data");
    if (data.errcode != 0 || inner == answer.end() || !inner->is_object()) {
        return data;
    }
    const auto result = inner->find("result");
    if (result != inner->end() && result->is_object()) {
        data.status = WholeNumber(*result, "status", data.status);
        if (const auto pi = result->find("pi"); pi != result->end() && pi->is_string()) {
            data.pi = pi->get<std::string>();
        }
    }
    return data;
}

} // namespace cafe

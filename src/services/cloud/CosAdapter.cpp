#include "services/cloud/CosAdapter.h"

#include "config/LanguageManager.h"
#include "core/FileUtil.h"
#include "engine/time/Routine.h"
#include "platform/HttpRequest.h"
#include "platform/NativeLoadingDialog.h"
#include "platform/cloud/CloudSetting.h"
#include "platform/cloud/CosTime.h"
#include "startup/saves/ZipUserData.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

constexpr const char* kDone = "true";
constexpr const char* kNothingThere = "false";

CosTempToken TokenFor(const UserInfo& user, const CloudSetting& setting, const std::string& answer) {
    CosTempToken token;
    if (auto read = CosTempToken::FromAnswer(answer)) {
        token = std::move(*read);
    } else {
        token.otherStr = answer;
    }
    if (token.bucket.empty()) {
        token.bucket = setting.bucket;
    }
    token.userID = user.UnionID;
    token.cosPath = user.UnionID + "/clouddata.zip";
    token.updateFilePath = ZipUserData::putCloudDataPath();
    token.savePathDir = ZipUserData::getCloudDataPath();
    token.savedFileName = ZipUserData::getCloudDataSaveFileName;
    return token;
}

} // namespace

// ---- a request

struct CosAdapter::Way {
    const char* refusal; // for who has no copy
    // None for `putData`, which wants to know more.
    void (CloudBridge::*ask)(const std::string&, CloudBridge::Answer);
    void (CosAdapter::*answered)(const std::string&);
};

const CosAdapter::Way CosAdapter::kWays[] = {
    {"用户信息不正确,不能查询云存档", &CloudBridge::headData, &CosAdapter::NativeCallHeadData},
    {"用户信息不正确,不能上传云存档", nullptr, &CosAdapter::NativeCallPutData},
    {"用户信息不正确,不能下载云存档", &CloudBridge::getData, &CosAdapter::NativeCallGetData},
    {"用户信息不正确,不能下载云存档", &CloudBridge::getData, &CosAdapter::NativeCallLookAtData},
};

void CosAdapter::Request(Kind kind, Answer action) {
    actions_[kind] = std::move(action);
    const UserInfo* const user = AppLogin::userInfo();
    if (user == nullptr || user->Logintype <= static_cast<int>(LoginType::Guest)) {
        End(kind, CosResult::NetWorkError, kWays[kind].refusal);
        return;
    }
    GetToken(kind == put ? COSPostData::put : COSPostData::get,
             {this, [this, kind](const std::string& json, const CosTempToken* token) {
                  if (token == nullptr) {
                      End(kind, CosResult::NetWorkError, "网络错误");
                  } else {
                      Forward(kind, json);
                  }
              }});
}

void CosAdapter::End(Kind kind, CosResult::Type type, const char* msg) {
    HideProgressDialog();
    const Answer action = actions_[kind]; // which may begin the next request
    action(CosResult{type, msg});
}

void CosAdapter::PutLast(CloudBridge::MayReplace mayReplace) {
    const UserInfo* const user = AppLogin::userInfo();
    if (user != nullptr && ZipUserData::ZipAtOnce()) {
        const CosTempToken token = TokenFor(*user, CloudSetting::Read(), "{}");
        CloudBridge::Instance().putData(JsonUtil::ToJson(token), std::move(mayReplace), {});
    }
}

// ---- the key

void CosAdapter::GetToken(COSPostData::Type type, TokenAnswer onAction) {
    const auto refuse = [onAction] {
        UIManager::Refuse("服务器通讯失败!");
        HideProgressDialog();
        onAction("", nullptr);
    };
    const CloudSetting setting = CloudSetting::Read();
    const UserInfo* const current = AppLogin::userInfo();
    if (current == nullptr || !CloudBridge::Instance().IsThere()) {
        refuse();
        return;
    }
    const auto finish = [onAction, setting, user = *current](const std::string& answer) {
        const CosTempToken token = TokenFor(user, setting, answer);
        onAction(JsonUtil::ToJson(token), &token);
    };
    ShowProgressDialog("提示", "同步服务器...");
    if (setting.keyHost.empty()) { // this storage is open to the game
        finish("{}");
        return;
    }
    const auto answered = [refuse, finish](bool ok, const WebRequest& answer) {
        const auto token = CosTempToken::FromAnswer(answer.text);
        if (!ok || (token && token->err_code > 0)) {
            refuse();
        } else {
            finish(answer.text);
        }
    };
    CosTime::GetTime("ap-chengdu", {this, [=, this, id = current->UnionID](std::int64_t time) {
                                        if (time < 1) {
                                            refuse();
                                            return;
                                        }
                                        HttpRequest::Post(setting.keyHost + "/cos/tmpkey",
                                                          COSPostData::GetBytes(time, id, type), {this, answered});
                                    }});
}

// ---- the storage

void CosAdapter::Forward(Kind kind, const std::string& strJson) {
    if (kind != put) {
        // An older one must not be taken for what comes now.
        FileUtil::DeleteFileByPath(ZipUserData::getCloudDataPath() / ZipUserData::getCloudDataSaveFileName);
        (CloudBridge::Instance().*kWays[kind].ask)(strJson, AwaitAnswer(kind));
        return;
    }
    ZipUserData::ZipCloudData({this, [this, strJson](bool isPacked) {
                                   if (isPacked) {
                                       CloudBridge::Instance().putData(strJson, mayReplace_, AwaitAnswer(put));
                                   } else {
                                       End(put, CosResult::Fail, "本地存档压缩失败");
                                   }
                               }});
}

CloudBridge::Answer CosAdapter::AwaitAnswer(Kind kind) {
    const auto isOpen = std::make_shared<bool>(true);
    const CloudBridge::Answer answer(this, [this, isOpen, kind](const std::string& msg) {
        if (std::exchange(*isOpen, false)) { // whatever comes after that is too late
            (this->*kWays[kind].answered)(msg);
        }
    });
    StartRoutine(GiveUp(answer));
    return answer;
}

engine::Routine CosAdapter::GiveUp(CloudBridge::Answer answer) {
    const auto end = std::chrono::steady_clock::now() + patience;
    co_await engine::Until([end] { return std::chrono::steady_clock::now() >= end; });
    answer("no answer");
}

void CosAdapter::NativeCallHeadData(const std::string& msg) {
    if (msg == kDone) {
        End(head, CosResult::Suc, "查询存档成功");
    } else if (msg == kNothingThere) {
        End(head, CosResult::Fail, "未查询到存档");
    } else { // who can't be asked may well have one
        End(head, CosResult::NetWorkError, "网络错误");
    }
}

void CosAdapter::NativeCallPutData(const std::string& msg) {
    if (msg == kDone) {
        End(put, CosResult::Suc, "存档上传成功");
    } else {
        End(put, CosResult::Fail, "存档上传失败");
    }
}

void CosAdapter::NativeCallGetData(const std::string& msg) {
    if (msg != kDone) {
        End(get, CosResult::Fail, "下载存档失败");
        return;
    }
    ZipUserData::UnZipCloudData({this, [this](bool isRestored) {
                                     if (isRestored) {
                                         End(get, CosResult::Suc, "下载存档并解压成功");
                                     } else {
                                         End(get, CosResult::Fail, "下载存档成功,但解压失败");
                                     }
                                 }});
}

void CosAdapter::NativeCallLookAtData(const std::string& msg) {
    if (msg == kDone) {
        End(look, CosResult::Suc, "");
    } else if (msg == kNothingThere) {
        End(look, CosResult::Fail, "未查询到存档");
    } else {
        End(look, CosResult::NetWorkError, "下载存档失败");
    }
}

// ---- the notice

void CosAdapter::ShowProgressDialog(const std::string& title, const std::string& msg) {
    NativeLoadingDialog::ShowLoading(ExtendMethods::ToLanguage(title), ExtendMethods::ToLanguage(msg));
}

void CosAdapter::HideProgressDialog() {
    NativeLoadingDialog::HideLoading();
}

} // namespace cafe

/*
 * Gives scripts a login that succeeds at once and a cloud that is a folder on this machine. Bring
 * looks a name up in kScenes and runs its function: one installs login and cloud, one puts a
 * packed copy of the current game straight into the folder, and one arms a single failure. Login
 * and copy share kPlayer: the login reports it as the id, and the copy lies under its MD5.
 */
#include "drive/stage/StageCloud.h"

#include "core/FileUtil.h"
#include "core/TimeHelper.h"
#include "engine/files/Workers.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "platform/Tools.h"
#include "platform/cloud/CloudSetting.h"
#include "platform/cloud/FolderCloud.h"
#include "platform/login/LoginBridge.h"
#include "platform/login/WeChatAppAdapter.h"
#include "services/cloud/BackupNote.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"
#include "startup/saves/ZipUserData.h"

#include <map>
#include <thread>

namespace drive {
namespace {

using namespace cafe;

constexpr const char* kPlayer = "stage";

struct StageLogin final : LoginBridge {
    bool Init(const std::string&, const std::string&) override { return true; }
    bool Login(LoginType) override {
        // Answers before Login returns, so there is nothing to wait for. Doubled braces stand for
        // single ones in the JSON, and {0} puts kPlayer in all of its places.
        WeChatAppAdapter::Instance().NativeLoginCallBack(
            Format(R"({{"nickname": "{0}", "openid": "{0}", "unionid": "{0}", "language": "", "city": "",)"
                   R"("headimgurl": "", "sex": "", "logintype": "wechat"}})",
                   kPlayer));
        return true;
    }
};

struct BreakingCloud final : FolderCloud {
    using FolderCloud::FolderCloud;

    void getData(const std::string& description, Answer answer) override {
        // Reading the flag also clears it: one fetch breaks off, and the next one reaches the
        // folder again.
        if (std::exchange(fails, false)) {
            answer("it broke off");
        } else {
            FolderCloud::getData(description, std::move(answer));
        }
    }
    // Static, so that a scene can set it without having hold of the cloud that Build gave away.
    inline static bool fails = false;
};

std::filesystem::path Folder() {
    const std::string folder = CloudSetting::Read().folder;
    return folder.empty() ? FileUtil::Persistent("cloud") : std::filesystem::path(folder);
}

bool Build() {
    // Writes back the folder that is in use, so that the setting and the cloud made below name the
    // same one, also when no folder was set.
    Settings::Instance().Set("CloudSave",
                             Format(R"({{"folder": "{}", "account": "Anna"}})", Folder().generic_string()));
    CloudBridge::Use(std::make_unique<BreakingCloud>(Folder()));
    LoginBridge::Use(std::make_unique<StageLogin>());
    WeChatAppAdapter::Instance().Init("", "");
    return true;
}

bool SendCopy() {
    auto& player = GameDataManager::Record<UserDataModel>();
    // The note is in the record only while it is packed. It is saved first so that the copy
    // carries it; afterwards the old note is put back and saved, and this game goes on as if it
    // had sent nothing.
    const std::string before = player.beginBackupInfo;
    player.beginBackupInfo =
        BackupNote::Write(TimeHelper::GetServerTime_Now(), GoodsBagUtility::GetGoods(GoodsID::ID_VIP).GetGoodsCount());
    player.SaveData();
    std::optional<bool> isPacked;
    ZipUserData::ZipCloudData({[&](bool isGood) { isPacked = isGood; }});
    // This thread is held here, so it has to run the posted work itself, or an answer that comes
    // that way would never arrive. The callback writes to a local variable, which is another
    // reason not to leave before it has answered.
    while (!isPacked) { // a script goes on at once
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        engine::Workers::Get().RunPosted();
    }
    player.beginBackupInfo = before;
    player.SaveData();
    FileUtil::CopyFile(ZipUserData::putCloudDataPath(), Folder() / Tools::md5(kPlayer) / "clouddata.zip", true);
    return *isPacked;
}

// The assignment in "cloud_fails" has the value true, which Bring returns as success.
const std::map<std::string_view, bool (*)()> kScenes{
    {"cloud", Build},
    {"cloud_copy", SendCopy},
    {"cloud_fails", [] { return BreakingCloud::fails = true; }},
};

} // namespace

bool StageCloud::Bring(std::string_view what) {
    const auto scene = kScenes.find(what);
    return scene != kScenes.end() && scene->second();
}

} // namespace drive

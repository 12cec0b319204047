#include "platform/cloud/CloudBridge.h"

#include "core/FileUtil.h"
#include "core/LLog.h"
#include "core/Singleton.h"
#include "platform/cloud/CloudSetting.h"
#include "platform/cloud/FolderCloud.h"

namespace cafe {
namespace {

// "~" is what everybody writes for his home, but only a shell knows it. Any other path that doesn't begin at the root
// would depend on where the game was started.
std::filesystem::path FolderOf(const std::string& setting) {
    const bool isInHome = setting == "~" || setting.starts_with("~/");
    std::filesystem::path folder = isInHome ? FileUtil::Home().string() + setting.substr(1) : setting;
    if (!folder.empty() && !folder.is_absolute()) {
        Log::e(Format("CloudSave.json: \"folder\" has to begin with \"/\" or \"~/\", not \"{}\"", setting));
        folder.clear();
    }
    return folder;
}

struct Bridge final : Singleton<Bridge> {
    static constexpr bool kOutlivesGame = true;

    void OnSingletonInit() override {
        const std::filesystem::path folder = FolderOf(CloudSetting::Read().folder);
        bridge = folder.empty() ? std::make_unique<CloudBridge>() : std::make_unique<FolderCloud>(folder);
    }
    std::unique_ptr<CloudBridge> bridge;
};

} // namespace

CloudBridge& CloudBridge::Instance() {
    return *Bridge::Instance().bridge;
}

void CloudBridge::Use(std::unique_ptr<CloudBridge> bridge) {
    Bridge::Instance().bridge = std::move(bridge);
}

} // namespace cafe

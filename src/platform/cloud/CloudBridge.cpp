#include "platform/cloud/CloudBridge.h"

#include "core/Singleton.h"
#include "platform/cloud/CloudSetting.h"
#include "platform/cloud/FolderCloud.h"

namespace cafe {
namespace {

struct Bridge final : Singleton<Bridge> {
    static constexpr bool kOutlivesGame = true;

    void OnSingletonInit() override {
        const std::string folder = CloudSetting::Read().folder;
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

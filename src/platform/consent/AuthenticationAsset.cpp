#include "platform/consent/AuthenticationAsset.h"

#include "platform/Settings.h"

namespace cafe {

std::optional<AuthenticationAsset> AuthenticationAsset::GetConfig() {
    auto asset = Settings::Read<AuthenticationAsset>("AuthenticationAsset");
    if (!asset) {
        Log::w("未发现实名认证配置文件");
    }
    return asset;
}

} // namespace cafe

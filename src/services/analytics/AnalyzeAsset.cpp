/*
 * Looks up the analytics settings of the channel the game runs on and tells whether a service in
 * them is set up. Both `GetConfig` go through one holder per asset type, which reads the text once
 * and hands out its own record; the `Check` functions take such a record and raise an alert when
 * ids are filled in.
 */
#include "services/analytics/AnalyzeAsset.h"

#include "platform/Settings.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"

namespace cafe {
namespace {

template <class Asset>
struct ChannelAsset final : Singleton<ChannelAsset<Asset>> {
    static constexpr bool kOutlivesGame = true;

    std::optional<Asset> config;

    Asset* Get(std::string_view name) {
        // Nothing is read while the channel has no name. A missing text leaves `config` empty, so
        // a later call tries again.
        if (const std::string& channel = VexSDK::ChannelName(); !config && !channel.empty()) {
            const std::string path = Format("VexSDK/{}/{}/{}", Tools::GetPlatformName(), channel, name);
            config = Settings::Instance().Has(path) ? Settings::Read<Asset>(path) : std::nullopt;
        }
        return config ? &*config : nullptr;
    }
};

bool IsUnsetOrAlert(bool isUnset, const std::string& alert) {
    if (!isUnset) {
        Tools::ShowNativeAlert("警告", alert, "确定", "", {}, {});
    }
    return isUnset;
}

} // namespace

AnalyzeAsset* AnalyzeAsset::GetConfig() {
    return ChannelAsset<AnalyzeAsset>::Instance().Get("AnalyzeAsset");
}

bool AnalyzeAsset::CheckUmeng(const AnalyzeAsset& config) {
    return IsUnsetOrAlert(config.UmengAppKey.empty(), "你配置了友盟统计ID,但是你没有使用宏定义");
}

bool AnalyzeAsset::CheckGDTAction(const AnalyzeAsset& config) {
    // One filled field is enough to count as set up: an app id without a secret key raises the
    // alert too.
    return IsUnsetOrAlert(config.GDTActionAppID.empty() && config.GDTActionSecretKey.empty(),
                          "你配置 [广点通] 归因ID,但是你没有使用[宏定义]");
}

bool AnalyzeAsset::CheckBDAction(const AnalyzeAsset& config) {
    return IsUnsetOrAlert(config.BDActionAppID.empty() && config.BDActionAppName.empty(),
                          "你配置 [数说] 归因[ID],但是你没有使用[宏定义]");
}

BeaconAsset* BeaconAsset::GetConfig() {
    return ChannelAsset<BeaconAsset>::Instance().Get("BeaconAsset");
}

bool BeaconAsset::CheckBeacon(const BeaconAsset& config) {
    return IsUnsetOrAlert(config.AppKey.empty(), "你配置了[腾讯灯塔]ID,但是你没有使用宏定义");
}

} // namespace cafe

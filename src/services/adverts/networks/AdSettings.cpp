#include "services/adverts/networks/AdSettings.h"

#include "platform/Tools.h"
#include "platform/VexSDK.h"

namespace cafe {

std::optional<std::string> AdSettings::FindAsset(std::string_view typeName, std::string_view assetName) {
    const std::string& channel = VexSDK::ChannelName();
    if (channel.empty()) {
        Complain(Format("未发现{}配置 对应的渠道名称", typeName));
        return std::nullopt;
    }
    if (channel == "IOS") {
        Complain("渠道选择错误,当前为安卓渠道,但是你选择的是IOS渠道配置");
        return std::nullopt;
    }
    std::string path = Format("VexSDK/{}/{}/{}", Tools::GetPlatformName(), channel, assetName);
    if (Settings::Instance().Text(path).empty()) {
        Complain("没找到广告配置文件: Resources/" + path);
        return std::nullopt;
    }
    return path;
}

void AdSettings::CheckID(ADTYPE kind, std::span<const std::string> ids) {
    if (std::ranges::any_of(ids, &std::string::empty)) {
        Complain(Format("未配置 {} 相关ID", engine::EnumName(kind)));
    }
}

void AdSettings::Complain(const std::string& message) {
    Log::w(message);
    if (Tools::IsDev()) {
        Tools::ShowNativeAlert("警告", message, "确定", "", {}, {});
    }
}

} // namespace cafe

/*
 * Opens the rating pop-up, or the web page that the settings hold for this build's channel.
 */
#include "services/sharing/RateUsController.h"

#include "platform/Settings.h"
#include "platform/Tools.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

void RateUsController::OpenRateUsView() {
    PopManager::Instance().Open(PopName::Pop_RateUs);
}

void RateUsController::OpenRateUsWeb() {
    const RateUsAddresses all = Settings::Read<RateUsAddresses>("RateUs").value_or(RateUsAddresses());
    const ChannelID channel = Tools::GetChannelID();
    // Refers into the local record, so it must not outlive this call.
    const std::string& address = channel == ChannelID::C_TapTap ? all.tapTap
                                 : channel == ChannelID::C_IOS  ? all.appStore
                                                                : all.social;
    // Settings that can't be read give a default record with empty addresses, so they end here
    // too.
    if (address.empty()) {
        UIManager::Refuse("Msg_RateUs_NoPage");
        return;
    }
    AndroidJavaClassMgr::Instance().ShowPrivacyWeb(address);
}

} // namespace cafe

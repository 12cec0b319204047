#include "services/adverts/networks/NetworkManagers.h"

#include "platform/EventCenter.h"
#include "services/adverts/networks/AdSettings.h"

namespace cafe {

std::optional<VornADAsset> VornADManager::GetVornADConfig() {
    std::string json;
    return AdSettings::GetConfig<VornADAsset>("VornADAsset", json);
}

void TTAdsMgr::InterstitialClose(const std::string&) {
    EventCenter::SendEvent(EventCenterName::InterstitialClose);
}

void TTAdsMgr::RewardClose(const std::string&) {
    EventCenter::SendEvent(EventCenterName::RewardClose);
}

void TTAdsMgr::RewardCallBack(const std::string&) {
    EventCenter::SendEvent(EventCenterName::RewardComplete);
}

void OPPOAdsMgr::InterstitialClose(const std::string&) {
    EventCenter::SendEvent(EventCenterName::InterstitialClose);
}

void OPPOAdsMgr::RewardCallBack(const std::string&) {
    EventCenter::SendEvent(EventCenterName::RewardComplete);
    EventCenter::SendEvent(EventCenterName::RewardClose);
}

} // namespace cafe

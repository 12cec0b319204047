#include "services/adverts/networks/AdBase.h"

#include "platform/EventCenter.h"

namespace cafe {

void AdBase::ShowInterstitialAd(ADTYPE kind) {
    EventCenter::SendEvent(EventCenterName::PlayInterstitialName, engine::EnumName(adType));
    m_IAd->ShowInterstitialAd(kind);
}

void AdBase::ShowRewardAd(ADTYPE kind) {
    EventCenter::SendEvent(EventCenterName::PlayVideoName, engine::EnumName(adType));
    m_IAd->ShowRewardAd(kind);
}

void AdBase::ShowFullScreenVideoAd() {
    EventCenter::SendEvent(EventCenterName::PlayInterstitialName, engine::EnumName(adType));
    m_IAd->ShowFullScreenVideoAd();
}

} // namespace cafe

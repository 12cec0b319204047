/*
 * Keeps the networks in the order in which they registered, and gives each request to the first
 * one that fits and has a film.
 */
#include "services/adverts/AdCtr.h"

#include "core/LLog.h"
#include "platform/EventCenter.h"

namespace cafe {

void AdCtr::RegisterAd(std::unique_ptr<AdBase> ad) {
    const auto isSame = [&](const auto& other) { return other->adType == ad->adType; };
    if (std::any_of(m_AdDic.begin(), m_AdDic.end(), isSame)) {
        Log::w(Format("==  已经创建过了:{}", engine::EnumName(ad->adType)));
        return;
    }
    m_AdDic.push_back(std::move(ad));
}

AdBase* AdCtr::Ready(ADTYPE kind) const {
    const auto found = std::find_if(m_AdDic.begin(), m_AdDic.end(), [&](const auto& ad) {
        // The kind only selects the network. Its adapter is then asked with A_Auto, so A_GDT finds
        // the network of that kind with whatever film it has.
        return (kind == ADTYPE::A_Auto || kind == ad->adType) && ad->IsRewardAdReady(ADTYPE::A_Auto);
    });
    return found == m_AdDic.end() ? nullptr : found->get();
}

bool AdCtr::ShowRewardAd(ADTYPE kind) {
    AdBase* const ad = Ready(kind);
    if (ad == nullptr) {
        return false;
    }
    ad->ShowRewardAd(kind);
    EventCenter::SendEvent(EventCenterName::PlayAd);
    return true;
}

} // namespace cafe

/*
 * Announces a film under the network's own kind, then asks its adapter for it.
 */
#include "services/adverts/AdBase.h"

#include "platform/EventCenter.h"

namespace cafe {

void AdBase::ShowRewardAd(ADTYPE kind) {
    EventCenter::SendEvent(EventCenterName::PlayVideoName, engine::EnumName(adType));
    if (m_IAd) {
        m_IAd->ShowRewardAd(kind);
    }
}

} // namespace cafe

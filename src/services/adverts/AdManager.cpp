#include "services/adverts/AdManager.h"

#include "platform/EventCenter.h"
#include "platform/Loom.h"

namespace cafe {

void AdManager::OnSingletonInit() {
    EventCenter::AddEvent(this, EventCenterName::RewardComplete, {this, &AdManager::OnRewardComplete});
    EventCenter::AddEvent(this, EventCenterName::RewardClose, {this, &AdManager::OnAdRewardClose});
}

void AdManager::OnRewardComplete(const std::any& isVerified) {
    const bool* const flag = std::any_cast<bool>(&isVerified);
    InNextFrame([this, counts = flag == nullptr || *flag] { OnAdRewarded(counts); });
}

void AdManager::OnAdRewardClose(const std::any&) {
    InNextFrame([this] { OnAdClose(); });
}

void AdManager::InNextFrame(std::function<void()> report) {
    Loom::QueueOnMainThread(Callback<>(this, std::move(report)));
}

} // namespace cafe

#include "services/adverts/networks/AdTable.h"

#include "platform/Platform.h"
#include "services/adverts/networks/AdBase.h"

namespace cafe {

AdTable::AdTable() = default;
AdTable::~AdTable() = default;

void AdTable::Add(std::unique_ptr<AdBase> ad) {
    networks_.push_back(std::move(ad));
}

AdBase* AdTable::Find(ADTYPE kind) const {
    const auto found = std::ranges::find(networks_, kind, &AdBase::adType);
    return found != networks_.end() ? found->get() : nullptr;
}

AdBase* AdTable::FindReady(ADTYPE kind, Question isReady) const {
    const bool isAny = kind == ADTYPE::A_Auto || kind == ADTYPE::A_Config;
    const auto found =
        std::ranges::find_if(networks_, [&](const auto& ad) { return (isAny || ad->adType == kind) && isReady(*ad); });
    return found != networks_.end() ? found->get() : nullptr;
}

AdReadiness AdTable::Readiness(ADTYPE kind, Question isReady) const {
    AdReadiness answer{.ready = FindReady(kind, isReady) != nullptr, .names = ""};
    for (const auto& ad : networks_) {
        if (isReady(*ad)) {
            answer.names.append(engine::EnumName(ad->adType)).append(",");
        }
    }
    return answer;
}

std::vector<ADTYPE> AdTable::Order(std::span<const ADTYPE> chinese, std::span<const ADTYPE> other) const {
    const std::span<const ADTYPE> favourites = IsSimplifiedChinese() ? chinese : other;
    std::vector<ADTYPE> order(favourites.begin(), favourites.end());
    for (const auto& ad : networks_) {
        if (std::ranges::find(favourites, ad->adType) == favourites.end()) {
            order.push_back(ad->adType);
        }
    }
    return order;
}

bool AdTable::IsSimplifiedChinese() {
    return Platform::SystemLanguage() == Platform::Language::Chinese;
}

} // namespace cafe

/*
 * Picks a network for an interstitial and shows it, with a pause after each. The weighted way only
 * draws a kind and hands it to ShowInterstitialAd, which tries that kind and then the fixed order.
 * InterstitialShow does the showing and stamps lastPlayTime_, from which IsTooSoon works out the
 * pause.
 */
#include "services/adverts/control/AdInterstitial.h"

#include "platform/EventCenter.h"
#include "platform/Tools.h"
#include "services/adverts/networks/AdBase.h"

namespace cafe {
namespace {

bool HasInterstitial(AdBase& ad) {
    return ad.IsFullScreenVideoAdReady() || ad.IsInterAdReady(ADTYPE::A_Auto);
}

} // namespace

// A clock that was set back doesn't prolong the gap.
bool AdInterstitial::IsTooSoon() const {
    // In seconds. After a show at 100, the time 105 is too soon and 106 is not; at 90, with the
    // clock set back, the difference is negative and nothing is held up.
    constexpr std::int64_t kGap = 6;
    const std::int64_t since = Tools::GetNowTimeStamp() - lastPlayTime_;
    return since >= 0 && since < kGap;
}

AdReadiness AdInterstitial::IsInterAdReady(ADTYPE kind) const {
    return IsTooSoon() ? AdReadiness{} : table_.Readiness(kind, HasInterstitial);
}

void AdInterstitial::ShowInterstitialAd(ADTYPE kind) {
    using enum ADTYPE;
    constexpr ADTYPE kChinese[] = {A_TTAd, A_Admob, A_GDT, A_EngineAd, A_VungleAd};
    constexpr ADTYPE kOther[] = {A_Admob, A_GDT, A_TTAd, A_EngineAd, A_VungleAd};
    if (IsTooSoon() || (kind != A_Auto && InterstitialShow(kind))) {
        return;
    }
    for (const ADTYPE each : table_.Order(kChinese, kOther)) {
        if (InterstitialShow(each)) {
            return;
        }
    }
}

void AdInterstitial::ShowInterstitialAdConfig() {
    const AdRandomCtr& weights = AdRandomCtr::Instance();
    const bool isChinese = AdTable::IsSimplifiedChinese();
    Log::i(isChinese ? "======插页 CN 随机=======" : "======插页 Other 随机=======");
    // The pause counts here too: during it no candidate is ready, so Draw returns `A_Auto` without
    // touching its count, and ShowInterstitialAd turns that away.
    const auto isReady = [this](ADTYPE kind) { return IsInterAdReady(kind).ready; };
    ShowInterstitialAd(lookInterstitialCount_.Draw(isChinese ? weights.cnInterstitialAd : weights.otherInterstitialAd,
                                                   weights.oneAdPlayMaxCountInterstitialAd, isReady,
                                                   {"  插页广告类型:", "   即将播放插页广告: "}));
}

bool AdInterstitial::InterstitialShow(ADTYPE kind) {
    AdBase* const ad = table_.FindReady(kind, HasInterstitial);
    if (ad == nullptr) {
        return false;
    }
    lastPlayTime_ = Tools::GetNowTimeStamp();
    if (ad->IsFullScreenVideoAdReady()) {
        ad->ShowFullScreenVideoAd();
    } else {
        ad->ShowInterstitialAd(kind);
    }
    EventCenter::SendEvent(EventCenterName::PlayAd);
    return true;
}

} // namespace cafe

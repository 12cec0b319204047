/*
 * Starts a film with a reward from one network. ShowRewardAd tries a named kind and then the fixed
 * order; ShowRewardAdConfig lets LookCount draw a ready network by weight. Both end in
 * RewardVideoShow, which sends PlayAd once it has told the network to show. They share lookCount_:
 * the draws write it, and the fixed order reads it.
 */
#include "services/adverts/control/AdReward.h"

#include "platform/EventCenter.h"
#include "services/adverts/networks/AdBase.h"

namespace cafe {
namespace {

bool HasFilm(AdBase& ad) {
    return ad.IsRewardAdReady(ADTYPE::A_Auto);
}

} // namespace

AdReadiness AdReward::IsRewardAdReady(ADTYPE kind) const {
    return table_.Readiness(kind, HasFilm);
}

void AdReward::ShowRewardAd(ADTYPE kind) const {
    using enum ADTYPE;
    constexpr ADTYPE kChinese[] = {A_TTAd, A_GDT, A_Admob, A_EngineAd, A_VungleAd};
    constexpr ADTYPE kOther[] = {A_Admob, A_FaceBook, A_EngineAd, A_MTGAD, A_VungleAd};
    if (kind != A_Auto && RewardVideoShow(kind)) {
        return;
    }
    // Example: after two draws of A_GDT in a row `count` is 2, and A_GDT moves behind all the
    // others, which keep their order.
    std::vector<ADTYPE> order = table_.Order(kChinese, kOther);
    // A network that the weights have just chosen twice is asked last.
    std::ranges::stable_partition(order, [&](ADTYPE each) { return each != lookCount_.type || lookCount_.count <= 1; });
    for (const ADTYPE each : order) {
        if (RewardVideoShow(each)) {
            return;
        }
    }
}

void AdReward::ShowRewardAdConfig() {
    const AdRandomCtr& weights = AdRandomCtr::Instance();
    const bool isChinese = AdTable::IsSimplifiedChinese();
    Log::i(isChinese ? "======CN 随机=======" : "======Other 随机=======");
    const auto isReady = [this](ADTYPE kind) { return IsRewardAdReady(kind).ready; };
    // The drawn kind gets a single try; unlike with interstitials, no walk through the fixed order
    // follows.
    RewardVideoShow(lookCount_.Draw(isChinese ? weights.cn : weights.other, weights.oneAdPlayMaxCount, isReady,
                                    {"  观看广告类型:", "   即将播放广告: "}));
}

bool AdReward::RewardVideoShow(ADTYPE kind) const {
    AdBase* const ad = table_.FindReady(kind, HasFilm);
    if (ad == nullptr) {
        return false;
    }
    ad->ShowRewardAd(kind);
    EventCenter::SendEvent(EventCenterName::PlayAd);
    return true;
}

} // namespace cafe

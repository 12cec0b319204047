/*
 * Shows and hides one format of advert, described by a Shape: a name for the log, a readiness
 * question and two pointers to members of IAdInterface. Show tries a named network first, then the
 * table's in random order, and stops where BannerShow succeeds. Which network is showing isn't
 * recorded, so Hide goes to the whole table.
 */
#include "services/adverts/control/AdBanner.h"

#include "platform/Tools.h"
#include "services/adverts/networks/AdBase.h"

namespace cafe {

const AdBanner::Shape AdBanner::kBottom{" Banner", [](AdBase& ad) { return ad.IsBannerReady(ADTYPE::A_Auto); },
                                        &IAdInterface::ShowBannerAd, &IAdInterface::HideBannerAd};
const AdBanner::Shape AdBanner::kCube{"中间方形 Banner", [](AdBase& ad) { return ad.IsCubeReady(ADTYPE::A_Auto); },
                                      &IAdInterface::ShowClueAd, &IAdInterface::HideClueAd};
const AdBanner::Shape AdBanner::kExpressFeed{"信息流广告",
                                             [](AdBase& ad) { return ad.IsExpressFeedReady(ADTYPE::A_Auto); },
                                             &IAdInterface::ShowExpressFeedAd, &IAdInterface::HideExpressFeedAd};

// The order is shuffled, so no language has favourites here.
void AdBanner::Show(ADTYPE kind) const {
    if (kind != ADTYPE::A_Auto && BannerShow(kind)) {
        return;
    }
    for (const ADTYPE each : Tools::RandomSortList(table_.Order({}, {}))) {
        if (BannerShow(each)) {
            return;
        }
    }
}

// False both for a network that the table doesn't have and for one that isn't ready; either sends
// Show on to the next.
bool AdBanner::BannerShow(ADTYPE kind) const {
    AdBase* const ad = table_.Find(kind);
    if (ad == nullptr || !shape_.isReady(*ad)) {
        return false;
    }
    Log::i(Format("======显示 {}{}", engine::EnumName(kind), shape_.name));
    (ad->*shape_.show)(ADTYPE::A_Auto);
    return true;
}

void AdBanner::Hide() const {
    for (const auto& ad : table_) {
        (*ad.*shape_.hide)();
    }
}

} // namespace cafe

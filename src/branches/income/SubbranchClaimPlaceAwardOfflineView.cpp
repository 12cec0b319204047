/*
 * Shows the diamonds a flagship store made while the player was away and pays them out, plain or
 * doubled for a film. Open either starts the pop for a city or, if it is already there for that
 * city, adds one more entry to its list. Each entry holds only what came on top of the earlier
 * ones, so the sum of the list is what the player sees. Claim pays the whole list, WatchFilm leads
 * to ClaimDouble, and both end in Pay, which settles the city's record through
 * SubbranchPlaceAwardUtility.
 */
#include "branches/income/SubbranchClaimPlaceAwardOfflineView.h"

#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "goods/screens/CurrencyButtons.h"
#include "services/adverts/AdsPlayManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

#include <numeric>

namespace cafe {

COMPONENT(SubbranchClaimPlaceAwardOfflineView);

using ExtendMethods::ToLanguage;

namespace {

constexpr PopName kName = PopName::SubbranchClaimPlaceAwardOfflineView;

// The pointer to member picks the amount to add up, so awardAmount and laidBy share one loop. The
// 64-bit start value makes the whole sum 64-bit; an empty list gives 0.
std::int64_t SumOf(const std::vector<OfflineGetModel>& entries, std::int64_t OfflineGetModel::*part) {
    return std::accumulate(entries.begin(), entries.end(), std::int64_t{0},
                           [part](std::int64_t sum, const OfflineGetModel& entry) { return sum + entry.*part; });
}

} // namespace

bool SubbranchClaimPlaceAwardOfflineView::IsOpenFor(int city) {
    const SubbranchClaimPlaceAwardOfflineView* const pop = Current();
    return pop != nullptr && pop->city_ == city;
}

SubbranchClaimPlaceAwardOfflineView* SubbranchClaimPlaceAwardOfflineView::Current() {
    const PopManager& pops = PopManager::Instance();
    return pops.IsOpeningOrWaiting(kName) ? pops.GetActive<SubbranchClaimPlaceAwardOfflineView>(kName) : nullptr;
}

void SubbranchClaimPlaceAwardOfflineView::Open(int city, std::int64_t targetTime) {
    if (IsOpenFor(city)) {
        Current()->AddOfflineAwardInfo(targetTime);
        return;
    }
    auto* const pop = PopManager::Instance().Open<SubbranchClaimPlaceAwardOfflineView>(kName, Subbranch::ab_flagship);
    if (pop == nullptr) {
        return;
    }
    pop->city_ = city;
    // The amounts in AddOfflineAwardInfo are differences from this list, so it has to be empty,
    // and city_ set, before the first entry is added.
    pop->offLineGetModelL.clear();
    const std::string cityName = ToLanguage(Subbranch::CityName(city));
    pop->m_Topic->SetText(ToLanguage("UI_OfflineIncomeTitle_Format1", cityName));
    pop->m_IntroduceText->SetText(ToLanguage("UI_OfflineIncome_Format1", cityName));
    pop->AddOfflineAwardInfo(targetTime);
}

void SubbranchClaimPlaceAwardOfflineView::Created() {
    PopBase::Created();
    m_NormalButton->SetNormalText("领取");
    m_NormalButton->onClick.Add(this, &SubbranchClaimPlaceAwardOfflineView::Claim);
    m_AdsButton->SetRewardText("收益x2");
    m_AdsButton->onClick.Add(this, &SubbranchClaimPlaceAwardOfflineView::WatchFilm);
}

void SubbranchClaimPlaceAwardOfflineView::AddOfflineAwardInfo(std::int64_t targetTime) {
    const SubbranchUserData_City& data = *Subbranch::GetCityUserData(city_);
    OfflineGetModel entry{.targetTime = targetTime};
    if (SubbranchPlaceAwardUtility::GetIfAllowPopPlaceAward(city_)) {
        // The answer is a total that includes what earlier entries already show. If they show 350
        // and the total is now 440, this entry is worth 90.
        const std::int64_t all =
            SubbranchPlaceAwardUtility::GetTotalOfflineAwardTipViewAmountAndReset(city_, targetTime);
        entry.awardAmount = all - SumOf(offLineGetModelL, &OfflineGetModel::awardAmount);
        entry.needShowOfflineView = entry.awardAmount > 0;
    } else {
        // Here the answer is only what the floors have just made, so nothing is subtracted, and
        // the rivals' stores are left out.
        entry.awardAmount = SubbranchPlaceAwardUtility::GetCityOfflineAwardAllFloorAndReset(city_, targetTime);
    }
    // Read after the calls above, because they change the city's record. Afterwards the laidBy of
    // all entries add up to exactly what the record holds, which lets Pay deduct them piece by
    // piece.
    entry.laidBy = data.curCityStoreOfflineAward - SumOf(offLineGetModelL, &OfflineGetModel::laidBy);
    offLineGetModelL.push_back(entry);
    ShowAmount();
}

void SubbranchClaimPlaceAwardOfflineView::ShowAmount() {
    const std::int64_t all = SumOf(offLineGetModelL, &OfflineGetModel::awardAmount);
    m_DiamondText->SetText("<sprite=Diamond_Icon/>x" + ExtendMethods::ToBigNumStr(all));
}

// ---- paying

void SubbranchClaimPlaceAwardOfflineView::Claim() {
    if (!offLineGetModelL.empty()) {
        // The list is emptied before paying, so another click before the pop is gone finds nothing
        // to pay.
        const std::vector<OfflineGetModel> entries = std::exchange(offLineGetModelL, {});
        Pay(SumOf(entries, &OfflineGetModel::awardAmount), entries);
    }
    Close();
}

void SubbranchClaimPlaceAwardOfflineView::WatchFilm() {
    // New entries go to the end of the list, so their number at this moment is enough to tell
    // later which ones were offered before the film.
    const std::size_t offered = offLineGetModelL.size();
    AdsPlayManager::Reward().Play({this, [this, offered] { ClaimDouble(offered); }}, "看广告双倍领取放置收益");
}

// What the player was offered counts twice. Of what came while the film ran, small sums are paid with it, once; what a
// long absence brought is offered anew.
void SubbranchClaimPlaceAwardOfflineView::ClaimDouble(std::size_t offered) {
    std::vector<OfflineGetModel> paid, anew;
    std::int64_t diamonds = 0;
    for (std::size_t i = 0; i < offLineGetModelL.size(); ++i) {
        const OfflineGetModel& entry = offLineGetModelL[i];
        const bool isOffered = i < offered;
        (isOffered || !entry.needShowOfflineView ? paid : anew).push_back(entry);
        // With one entry of 100 offered, then a small one of 30 and one of 200 after a long
        // absence, this pays 2 * 100 + 30 = 230, and the 200 stays in the list.
        diamonds += isOffered ? 2 * entry.awardAmount : entry.needShowOfflineView ? 0 : entry.awardAmount;
    }
    offLineGetModelL = std::move(anew);
    Pay(diamonds, paid);
    if (offLineGetModelL.empty()) {
        Close();
    } else {
        ShowAmount();
    }
}

void SubbranchClaimPlaceAwardOfflineView::Pay(std::int64_t diamonds, const std::vector<OfflineGetModel>& entries) {
    // The latest moment up to which the paid entries include the rivals' stores. It stays 0 if
    // none does, and then ClaimShown leaves the rivals' share alone.
    std::int64_t rivalsUpTo = 0;
    for (const OfflineGetModel& entry : entries) {
        if (entry.needShowOfflineView) {
            rivalsUpTo = std::max(rivalsUpTo, entry.targetTime);
        }
    }
    // The two amounts differ on purpose: 350 shown with 300 laid by pays 700 after a film, but
    // only 300 leaves the record.
    SubbranchPlaceAwardUtility::ClaimShown(city_, diamonds, SumOf(entries, &OfflineGetModel::laidBy), rivalsUpTo);
    UIManager::ShowMessageCenter(
        ToLanguage("Msg_StoreClaimPlaceAwardSingle_Format1", ExtendMethods::ToBigNumStr(diamonds)));
    FuncButton_Diamond::FlyDiamondToUI(m_SpawnDimondPoint.Get(), {});
    SubbranchFlagshipStoreViewController::Instance().RefreshPlaceAward();
}

} // namespace cafe

/*
 * Shows the two sponsor offers and carries a tap through to the goods in the bag. A tap leads,
 * directly or by way of a film, to a draw in SponsorDraw and then to Welcome. Welcome books the
 * claim through SetClaimSponsor before it plays the animation, whose callback names the goods and
 * redraws the offers. The free count, the pause and the way to the exclusive offer are all read
 * from NewSponsorController, so UpdateItem has to run after each change to them.
 */
#include "esports/sponsors/Pop_NewSponsor.h"

#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/sponsors/NewSponsorController.h"
#include "esports/sponsors/SponsorDraw.h"
#include "goods/AwardHelper.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(NewSponsor_Item);
COMPONENT(Pop_NewSponsor);
COMPONENT(FuncButton_Sponsor);

using ExtendMethods::ToLanguage;
using Sponsors = NewSponsorController;

void Pop_NewSponsor::Created() {
    PopBase::Created();
    _NormalSponsor->_MainButton->onClick.Add(this, &Pop_NewSponsor::OnClickNormalSponsorButton);
    _SpecialSponsor->_MainButton->onClick.Add(this, &Pop_NewSponsor::OnClickSpecialSponsorButton);
    MEventCentre::AddListener<OnDailyMissionResetArgs>(MEventType::OnDailyMissionReset,
                                                       {this, [this](const auto&) { UpdateItem(); }});
}

void Pop_NewSponsor::Shown() {
    PopBase::Shown();
    // Heard only between Shown and Hidden, and added before ObserveCD so that the end of a watched
    // pause reaches UpdateItem.
    Sponsors::Instance().onClearCD.Add(this, &Pop_NewSponsor::UpdateItem);
    Sponsors::Instance().ObserveCD();
    TKAnalytics::show_button("赞助弹框");
}

void Pop_NewSponsor::Hidden() {
    PopBase::Hidden();
    Sponsors::Instance().onClearCD.RemoveOwner(this);
}

void Pop_NewSponsor::Opened() {
    PopBase::Opened();
    _ESportsSponsorAnimation->ToggleVisible(false);
    UpdateItem();
}

// ---- what they offer

void Pop_NewSponsor::UpdateItem() {
    UpdateNormalSponsor();
    UpdateSpecialSponsor();
}

void Pop_NewSponsor::UpdateNormalSponsor() {
    PreinstallButton& button = *_NormalSponsor->_MainButton;
    const int free = Sponsors::GetCurrentFreeCount();
    const bool isPause = Sponsors::GetRecoverNextTimeRemain() > 0;
    m_ShowIfFreeTimes0->SetActive(free < 1 && !isPause);
    // It gets a function and not a number, so that the seconds left can be asked for again as they
    // run down.
    _NormalSponsor->_ItemCD->Init([] { return static_cast<float>(Sponsors::GetRecoverNextTimeRemain()); });
    // The pause comes before the free count. With 2 free and 40 seconds left the button offers to
    // clear the pause; with 2 free and no pause it shows 2 and 3; with none free and no pause it
    // offers a film. OnClickNormalSponsorButton tests in the same order, and the two must stay
    // alike.
    if (isPause) {
        button.SetRewardText("UI_Pop_NewSponsor_ItemNormal_Button_ClearCD");
    } else if (free < 1) {
        button.SetRewardText("UI_Pop_NewSponsor_ItemNormal_ButtonAds");
    } else {
        button.SetNormalText(
            ToLanguage("UI_Pop_NewSponsor_ItemNormal_Button_Format2", free, Sponsors::GetFreeCountMax()));
    }
}

void Pop_NewSponsor::UpdateSpecialSponsor() {
    PreinstallButton& button = *_SpecialSponsor->_MainButton;
    if (const int need = Sponsors::GetSpSponsorNeedTimes(); need < 1) {
        button.SetRewardText("UI_Pop_NewSponsor_ItemSpecial_ButtonAds");
    } else {
        button.SetDisableText(ToLanguage("UI_Pop_NewSponsor_ItemSpecial_ButtonDisable_Format1", need));
    }
}

// ---- ordinary ones

void Pop_NewSponsor::OnClickNormalSponsorButton() {
    if (!sinceVisit_.IsOver()) {
        return;
    }
    if (std::int64_t now = 0; !GameDataManager::GetServerTimeStamp(now)) {
        UIManager::Refuse("Msg_NoServerTime"); // the pause could neither end nor begin
    } else if (Sponsors::GetRecoverNextTimeRemain() > 0) {
        // This film only ends the pause. ClearCD raises onClearCD, which redraws the button, and
        // the sponsor himself takes another tap.
        AdsPlayManager::Reward().Play({this, [] { Sponsors::Instance().ClearCD(); }}, "Ads_Reward_SponsorClearnCD");
    } else if (Sponsors::GetCurrentFreeCount() > 0) {
        ClaimSponsor(true);
    } else {
        AdsPlayManager::Reward().Play({this, [this] { ClaimSponsor(false); }}, "Ads_Reward_ClaimSponsorAds");
    }
}

void Pop_NewSponsor::ClaimSponsor(bool isFree) {
    Welcome(ESportsSponsorType::NormalSponsor, SponsorDraw::GetSponsorAwards(ESportsSponsorType::NormalSponsor),
            isFree);
}

// ---- the exclusive one

void Pop_NewSponsor::OnClickSpecialSponsorButton() {
    if (!sinceVisit_.IsOver()) {
        return;
    }
    if (const int need = Sponsors::GetSpSponsorNeedTimes(); need < 1) {
        ClaimSpesialSponsor();
    } else {
        UIManager::Refuse(ToLanguage("Msg_SpSponsor_Hint", need));
    }
}

void Pop_NewSponsor::ClaimSpesialSponsor() {
    constexpr ESportsSponsorType kType = ESportsSponsorType::ExclusiveSponsor;
    // The draw is made in the film's callback and not at the tap, so nothing is drawn before the
    // film calls back.
    AdsPlayManager::Reward().Play({this, [this] { Welcome(kType, SponsorDraw::GetSponsorAwards(kType), false); }},
                                  "Ads_Reward_ExclusiveSponsor");
}

// ---- taking what they bring

// It is in the bag before the player sees it: who leaves the game in the middle loses nothing, and draws nothing anew.
void Pop_NewSponsor::Welcome(ESportsSponsorType type, const Goods& goods, bool isFree) {
    // An empty draw never reaches SetClaimSponsor, so it costs no free claim and starts no pause.
    // An empty callback from there means the claim was refused, and then no animation plays.
    const Callback<> nameThem = goods.empty() ? Callback<>() : SetClaimSponsor(goods, type, isFree);
    if (!nameThem) {
        return;
    }
    // The callback is captured by value, since Welcome may have returned long before the animation
    // calls it.
    const auto leave = [this, nameThem] {
        nameThem();
        sinceVisit_.Begin(TapPause::kSurprise);
        UpdateItem();
    };
    _ESportsSponsorAnimation->PlaySponsorAnim({type, {this, leave}}, goods);
}

Callback<> Pop_NewSponsor::SetClaimSponsor(const Goods& goods, ESportsSponsorType type, bool isFree) {
    // Asked again here because a film may lie between the tap and this claim. It has to stand
    // before the lines below, so that a refusal takes no free claim and gives no goods. The
    // exclusive sponsor knows no pause.
    if (type == ESportsSponsorType::NormalSponsor && Sponsors::GetRecoverNextTimeRemain() > 0) {
        UIManager::Refuse("Msg_Sponsor_CD");
        return {};
    }
    if (isFree) {
        // Taken off before SetSponsorClaimed, so that the save there comes after the new count.
        Sponsors::ReleaseFreeCount();
    }
    const Callback<> nameThem = AwardHelper::AddItems(goods);
    Sponsors::Instance().SetSponsorClaimed(type);
    return nameThem;
}

void FuncButton_Sponsor::OnClickButton() {
    PopManager::Instance().Open(PopName::Pop_NewSponsor);
}

} // namespace cafe

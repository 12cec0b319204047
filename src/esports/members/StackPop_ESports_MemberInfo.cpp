/*
 * Shows one member and lifts him a level, for experience or with a film, or ends his wait with a
 * film. SetID and UpdateInfo fill the parts from _ReadID, and UpdateButtons gives the first button
 * either the price or the end of the wait. WatchWait and the goods listener keep this current
 * while nobody taps. A level-up of the member on show ends in ShowLevelUp.
 */
#include "esports/members/StackPop_ESports_MemberInfo.h"

#include "api/Guide.h"
#include "config/tables/TeamMemberCfgs.h"
#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "esports/areas/Pop_ESports_AreaAndTeamMember.h"
#include "esports/members/ESportsMemberLevelUpPurchaseOperation.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(StackPop_ESports_MemberInfo);

void StackPop_ESports_MemberInfo::Created() {
    StackPopBase::Created();
    m_Button1->onClick.Add(this, &StackPop_ESports_MemberInfo::OnClickButton);
    m_Button2->onClick.Add(this, &StackPop_ESports_MemberInfo::OnClickButtonAds);
}

void StackPop_ESports_MemberInfo::Shown() {
    StackPopBase::Shown();
    StartRoutine(WatchWait());
}

void StackPop_ESports_MemberInfo::Opened() {
    StackPopBase::Opened();
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
    // Trainings and the cashier go on bringing what a level costs.
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(this, MEventType::OnBagGoodsItemCountChanged,
                                                              {this, [this](const auto&) { UpdateButtons(); }});
    TKAnalytics::show_button("电竞队员升级");
}

void StackPop_ESports_MemberInfo::Closed() {
    StackPopBase::Closed();
    MEventCentre::RemoveListener(this);
    // SetUpdateRank hides the rank picture until the badge animation is complete. Completing it
    // here brings the picture back when the pop closes halfway through.
    _RankUpAnim->Complete();
}

engine::Routine StackPop_ESports_MemberInfo::WatchWait() {
    while (true) {
        co_await engine::Seconds(0.5F);
        // Compares the wait with what the buttons show. UpdateInfo brings m_IsInCd up to date
        // through UpdateButtons, so a change costs one redraw and not one every half second.
        if (m_IsInCd != ESportsTeamMemberTrainModel::GetIfLevelUpCD(_ReadID)) {
            UpdateInfo();
        }
    }
}

// ---- what it shows

void StackPop_ESports_MemberInfo::SetID(std::string_view memberID) {
    // Has to be set before UpdateInfo, which takes the member from here and not from an argument.
    _ReadID = memberID;
    _MemberInfo->SetID(memberID);
    m_TeamMemberBattlePointUI->SetID(memberID);
    UpdateInfo();
}

void StackPop_ESports_MemberInfo::UpdateInfo() {
    // The page behind shows the same member, so it is redrawn along with this pop if it is open.
    if (const auto* const office = Pop_ESports_AreaAndTeamMember::GetOpen()) {
        office->TeamMemberPage().UpdateInfo();
    }
    _MemberInfo->UpdateInfo();
    m_LevelUpConsume->SetID(_ReadID);
    m_ConditionArea->SetID(_ReadID);
    m_LevelMaxDis->Display(ESportsMemberLevelUpPurchaseOperation(_ReadID).IsLevelMax() ? "LevelMax" : "NotMax");
    UpdateButtons();
}

void StackPop_ESports_MemberInfo::UpdateButtons() {
    const TeamMemberDataGroup member(_ReadID);
    m_IsInCd = ESportsTeamMemberTrainModel::GetIfLevelUpCD(_ReadID);
    m_ProgressBar->SetActive(m_IsInCd);
    // Stays hidden during a wait. Otherwise OfferFilm, handed to the price below, decides.
    m_Button2->GetNode().SetActive(false);
    if (m_IsInCd) {
        m_Button1->SetRewardText("UI_PopESportsMember_CleanLvupCD");
    } else if (member.configNextLv != nullptr) {
        // The fix is passed as a fraction: a videofixcoin of 25 becomes 0.25.
        m_Button1->SetPriceWithFix_Exp(ESportsMemberLevelUpPurchaseOperation(_ReadID).GetExpPrice(),
                                       "UI_PopESportsMember_LevelUp",
                                       static_cast<float>(member.configCurLv->videofixcoin()) / 100,
                                       {this, &StackPop_ESports_MemberInfo::OfferFilm});
        // Holds its own copy of the ID, so the question stays tied to this member even if _ReadID
        // changes.
        m_Button1->SetWouldBuy([id = _ReadID] { return ESportsMemberLevelUpPurchaseOperation(id).IsPossible(); });
    }
}

void StackPop_ESports_MemberInfo::OfferFilm(bool isNearlyPaid) {
    // Asked silently, as no one has tapped yet. OnClickButtonAds asks the same with messages on.
    m_Button2->GetNode().SetActive(isNearlyPaid &&
                                   ESportsMemberLevelUpPurchaseOperation(_ReadID).IsOnlyExpMissing(false));
    m_Button2->SetRewardText("UI_Common_VideoFixCoin");
}

// ---- the buttons

void StackPop_ESports_MemberInfo::OnClickButton() {
    if (std::int64_t now = 0; !GameDataManager::GetServerTimeStamp(now)) {
        UIManager::Refuse("Msg_NoServerTime"); // a wait could neither end nor begin
        return;
    }
    // While he waits, the same button offers a film that ends the wait, and no purchase is tried.
    if (ESportsTeamMemberTrainModel::GetIfLevelUpCD(_ReadID)) {
        constexpr double kHurry = 1; // who taps once more than he has to didn't ask for a film
        // After a level-up at second 100, taps up to second 101 are swallowed without a film.
        // Before the first one levelledUpAt_ is -1 and the sum 0.
        if (engine::Clock::Get().IsOver(levelledUpAt_ + kHurry)) {
            // The ID is copied into the callback, because the pop may show another member when the
            // film ends.
            AdsPlayManager::Reward().Play({this, [this, id = _ReadID] { SetClearLevelUpCD(id); }},
                                          "Ads_Reward_ESportsMatch_MemberLvUpCD");
        }
        return;
    }
    ESportsMemberLevelUpPurchaseOperation levelUp(_ReadID);
    // Purchase has to come first: the two ranks are filled in by SetClaimGoods and are Nil until
    // then.
    if (levelUp.Purchase()) {
        ShowLevelUp(levelUp.prevRank, levelUp.newRank);
    }
}

void StackPop_ESports_MemberInfo::SetClearLevelUpCD(const std::string& memberID) {
    UserDataCDExtendMethod::SetClearnCD(&TeamMemberDataGroup(memberID).userData->LevelUpInfo);
    UIManager::ShowMessageCenter("Msg_CleanLvupCD");
    // Redraws at once instead of leaving it to the next round of WatchWait.
    UpdateInfo();
}

void StackPop_ESports_MemberInfo::OnClickButtonAds() {
    if (ESportsMemberLevelUpPurchaseOperation(_ReadID).IsOnlyExpMissing(true)) {
        AdsPlayManager::Reward().Play({this, [this, id = _ReadID] { LevelUpByAds(id); }},
                                      "Ads_Reward_ESportsMatch_MemberLvUpCD");
    }
}

void StackPop_ESports_MemberInfo::LevelUpByAds(const std::string& memberID) {
    ESportsMemberLevelUpPurchaseOperation levelUp(memberID);
    if (!levelUp.PurchaseWithFilm()) {
        LLog::w("电竞", "购买条件满足 但是购买失败");
    } else if (memberID == _ReadID) {
        ShowLevelUp(levelUp.prevRank, levelUp.newRank);
    }
}

// ---- the show

void StackPop_ESports_MemberInfo::ShowLevelUp(TeamMemberRankEnum prevRank, TeamMemberRankEnum newRank) {
    levelledUpAt_ = engine::Clock::Get().Now();
    // Puts the new level on the parts before the animations start. The battle points are not among
    // them: LevelUP below rolls their number, while SetID would make it jump.
    UpdateInfo();
    m_LevelUpAnim->Play("StarLevelUP_Animation");
    m_TeamMemberBattlePointUI->LevelUP();
    if (newRank != prevRank) {
        SetUpdateRank(prevRank, newRank);
    }
}

void StackPop_ESports_MemberInfo::SetUpdateRank(TeamMemberRankEnum prevRank, TeamMemberRankEnum newRank) {
    MAudioManager::Instance().PlaySound("SoundEffect_RankUP");
    rankImage_->SetActive(false);
    // Set before Play, so that it is in place whenever the movement ends.
    _RankUpAnim->onComplete = {this, [this] { rankImage_->SetActive(true); }};
    _RankUpAnim->Play(prevRank, newRank);
}

} // namespace cafe

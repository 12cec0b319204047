/*
 * Shows a mission with its progress and award, and lets one button either claim it or lead to it.
 * UpdateData works out canClaim_ and the texts together, and the tap goes by that stored value, so
 * it has to run whenever missionCfg_ changes. A claim is checked once more against the chain by
 * GetTutorialMissionAwardsOperation. The way to a mission goes through GoDo, after this pop has
 * been closed.
 */
#include "guide/chain/Pop_TutorialMission.h"

#include "api/Adverts.h"
#include "api/Branches.h"
#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "config/tables/TutorialMissionCfgs.h"
#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsFactory.h"
#include "guide/chain/GetTutorialMissionAwardsOperation.h"
#include "guide/chain/TutorialHelper.h"
#include "guide/chain/TutorialMissionObservers.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "guide/goals/GoalPicture.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {

COMPONENT(Pop_TutorialMission);

void Pop_TutorialMission::Created() {
    PopBase::Created();
    _Button->onClick.Add(this, &Pop_TutorialMission::OnClickButton);
}

void Pop_TutorialMission::Opened() {
    PopBase::Opened();
    const auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    missionCfg_ = chain.Mission();
    if (missionCfg_ == nullptr) {
        LLog::e("", Format("No Confg :missionOrder={}", chain.CurrentMissionOrder));
    }
    UpdateData();
    MStatistics::OnMission_Fresh_Start(MStatisticsEnum::Fresh::完成引导任务序号1);
    api::Guide::Get().OnOpenMissionPop();
    api::Adverts::Get().ShowBanner_H5();
}

void Pop_TutorialMission::Closed() {
    api::Adverts::Get().HideBanner_H5();
    PopBase::Closed();
}

// Puts another mission in place of the current one; with an id that isn't found, UpdateData leaves
// the display as it was.
void Pop_TutorialMission::SetID(std::string_view targetID) {
    missionCfg_ = GameDataManager::TutorialMissionCfgs().FindConfig(targetID);
    UpdateData();
}

void Pop_TutorialMission::UpdateData() {
    using ExtendMethods::ToLanguage;
    if (missionCfg_ == nullptr) {
        return;
    }
    const std::int64_t target = TutorialMissionUserData::TargetOf(*missionCfg_);
    // Cut off at the target, for the text as well: 7 of 5 shows as 5 of 5 and can be claimed, 3 of
    // 5 stays and can't.
    const std::int64_t progress = std::min(GameDataManager::Record<TutorialMissionUserData>().ActionProgress, target);
    canClaim_ = progress >= target;
    _Name->SetText(ToLanguage("UI_Pop_TutorialMission_MissionName_Format2", missionCfg_->order(),
                              ToLanguage(missionCfg_->nameid())));
    picture_->SetPicture(GoalPicture(missionCfg_->actiontype(), missionCfg_->value1()));
    _Description->SetText(std::vector<UIDescriptionLinesInfo>{
        {missionCfg_->descriptionid()},
        UIDescriptionLines::Convert(canClaim_,
                                    ToLanguage("UI_Pop_TutorialMission_MissionProgress_Format2", progress, target))});
    _GoodsAward->SetGoods(GoodsFactory::Convert(missionCfg_->awards()));
    _ButtonText->SetText(ToLanguage(canClaim_ ? "UI_Pop_TutorialMission_Claim" : "UI_Pop_TutorialMission_Goto"));
    showIfDone_->SetActive(canClaim_);
}

void Pop_TutorialMission::OnClickButton() {
    constexpr int kLastTypeAtHome = 3000; // those above are done in the branch stores
    if (missionCfg_ == nullptr) {
        return;
    }
    if (canClaim_) {
        Claim();
        return;
    }
    Close();
    const auto type = GameObserverManager::Find<TutorialMissionObservers>()->GetActionType();
    // Type 3000 still belongs to the hall, so open branch stores are closed first and GoDo follows
    // as their callback. With 3001 the player goes on from where he is.
    if (static_cast<int>(type) <= kLastTypeAtHome && api::Branches::Get().IsOnShow()) {
        api::Branches::Get().CloseAndGoToHall({this, &Pop_TutorialMission::GoDo});
    } else {
        GoDo();
    }
}

void Pop_TutorialMission::Claim() {
    const auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    // Sent before the claim, which moves CurrentMissionOrder on to the next mission.
    MStatistics::MissionComplete(chain.CurrentMissionOrder);
    if (GetTutorialMissionAwardsOperation(missionCfg_->id()).ClaimAwards()) {
        Close();
    } else {
        Log::i(Format("领取奖励失败:{}:{}", missionCfg_->id(), chain.HasDone() ? "True" : "False"));
    }
}

void Pop_TutorialMission::GoDo() {
    // Asked for anew, since GoDo may run later than the tap that led to it.
    const auto type = GameObserverManager::Find<TutorialMissionObservers>()->GetActionType();
    // Offer also returns true when it has only told the player what is missing, and Jump is left
    // out then.
    if (missionCfg_ != nullptr && !TutorialHelper::Offer(type, missionCfg_->value1())) {
        TutorialHelper::Jump(type, *missionCfg_);
    }
}

} // namespace cafe

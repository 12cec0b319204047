/*
 * Shows one of four states for an area's training and handles the taps that belong to them.
 * GetState works the state out anew from ESportsTeamMemberTrainModel at each call, and RefreshUI
 * puts it on the screen. So whatever may change the state has to end in RefreshUI: a new area, a
 * claim, goods out of the bag, or the head icon's time running out. Choosing a member is left to
 * another popup, and the claim to GetESportsMemberTrainAwardsOperation.
 */
#include "esports/training/ESportsTrainMemberSelectButton.h"

#include "config/tables/GoodsAffectInESportsCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "esports/training/GetESportsMemberTrainAwardsOperation.h"
#include "esports/training/Pop_ESports_Train.h"
#include "esports/training/StackPop_ESports_Train_SelectMember.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(ESportsTrainMemberSelectButton);

void ESportsTrainMemberSelectButton::Created() {
    GameBase::Created();
    _SelectTrainButton->onClick.Add(this, &ESportsTrainMemberSelectButton::OnClickSelect);
    _ClaimTrainButton->onClick.Add(this, &ESportsTrainMemberSelectButton::OnClickClaim);
    // When the time shown on the head runs out, this turns the head into the claim button without
    // a tap.
    _HeadIcon->onTimeRemainZero.Add(this, &ESportsTrainMemberSelectButton::RefreshUI);
}

void ESportsTrainMemberSelectButton::Shown() {
    GameBase::Shown();
    MEventCentre::AddListener<OnUseConsumeGoodsArgs>(this, MEventType::OnUseConsumeGoods,
                                                     {this, &ESportsTrainMemberSelectButton::OnUseGoods});
}

void ESportsTrainMemberSelectButton::Hidden() {
    GameBase::Hidden();
    MEventCentre::RemoveListener(this);
}

// ---- what it shows

void ESportsTrainMemberSelectButton::SetAreaType(ESportsAreaTypeEnum areaType) {
    _AreaType = areaType;
    RefreshUI();
}

ESportsTrainHandleZone_UIState ESportsTrainMemberSelectButton::GetState() const {
    const std::string memberID = ESportsTeamMemberTrainModel::GetUsingMemberID(_AreaType);
    if (ESportsTeamMemberTrainModel::GetIfTraining(memberID)) {
        return ESportsTrainHandleZone_UIState::Member;
    }
    if (ESportsTeamMemberTrainModel::GetIfAnyAwards(memberID)) {
        return ESportsTrainHandleZone_UIState::ClaimButton;
    }
    // Reached when nobody trains here and no award waits. The id is then usually empty, and both
    // questions above have said no to it. What is left depends on whether the area teaches
    // anything on its level.
    return ESportsTeamMemberTrainModel::GetCanTrain(ESportsAreaDataGroup(_AreaType))
               ? ESportsTrainHandleZone_UIState::HandleButton
               : ESportsTrainHandleZone_UIState::Nil;
}

void ESportsTrainMemberSelectButton::RefreshUI() {
    const ESportsTrainHandleZone_UIState state = GetState();
    _DiffrentStyle->Display(state);
    if (state == ESportsTrainHandleZone_UIState::Member) {
        // Only this state shows a head, so in the others the icon keeps the id it had.
        _HeadIcon->SetID(ESportsTeamMemberTrainModel::GetUsingMemberID(_AreaType));
    }
}

// ---- what it does

void ESportsTrainMemberSelectButton::OnClickSelect() {
    // After a claim the select button may appear right under the finger; a tap too soon is dropped
    // here.
    if (!sinceClaim_.IsOver()) {
        return;
    }
    if (auto* const pop = StackPopManager::Instance().Open<StackPop_ESports_Train_SelectMember>(
            StackPopEnum::StackPop_ESports_Train_SelectMember)) {
        pop->SetAreaType(_AreaType);
    }
}

void ESportsTrainMemberSelectButton::OnClickClaim() {
    // On false nothing has changed, so there is nothing to redraw and no tap to hold back.
    if (GetESportsMemberTrainAwardsOperation(_AreaType).ClaimAwards()) {
        sinceClaim_.Begin();
        RefreshUI();
    }
}

void ESportsTrainMemberSelectButton::OnUseGoods(const OnUseConsumeGoodsArgs& args) {
    // The event tells of used goods by their id; those without a row in this table have nothing to
    // do with the club and are passed over.
    if (GameDataManager::GoodsAffectInESportsCfgs().FindConfig(args.ID) == nullptr) {
        return;
    }
    RefreshUI();
    m_LevelUpAnim->GetNode().SetActive(true);
    m_LevelUpAnim->Play("BattleScoreLevelUP_Animation");
    // The picture flies out of the bag at the bottom of that popup, so without the popup there is
    // no flight.
    if (const Pop_ESports_Train* const pop = Pop_ESports_Train::GetOpen()) {
        pop->FlyOutOfBag(args.ID, _HeadIcon->GetNode());
    }
}

} // namespace cafe

/*
 * Keeps the art of an area in step with its saved state, and the person in it in step with the
 * training model. Both Shown and the area event go through SetID, which swaps the art, and then
 * UpdateMember, which puts the member at the art's slot. That order matters, since slot and clip
 * are taken from the art that stands there now. Listeners last from Shown to Hidden, so Shown
 * reads everything anew.
 */
#include "esports/scene/BaseESportsAreaNode.h"

#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/ESportsUserData.h"
#include "esports/scene/ESportsFactory.h"
#include "esports/scene/ESportsSceneNode.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "startup/GameDataManager.h"

namespace cafe {

using engine::Node;

COMPONENT(ESportsSponsorAreaNode);
COMPONENT(ESportsTrophyAreaNode);
COMPONENT(ESportsTacticAreaNode);
COMPONENT(ESportsReactionAreaNode);
COMPONENT(ESportsCoachAreaNode);
COMPONENT(ESportsTeamMemberArea);
COMPONENT(ESportsPTAreaNode);
COMPONENT(ESportsReplayAreaNode);

// Much may have happened while nobody looked.
void BaseESportsAreaNode::Shown() {
    GameBase::Shown();
    // An area without a record keeps the state it showed before.
    if (const auto* const area = GameDataManager::Record<ESportsUserData>().FindDataByType(DecType())) {
        SetID(area->ID);
    }
    UpdateMember();
    MEventCentre::AddListener<OnESportsAreaChangedArgs>(this, MEventType::OnESportsAreaChanged,
                                                        {this, &BaseESportsAreaNode::OnESportsAreaChanged});
    // Training events of other areas come here too; UpdateMember returns early when nothing has
    // changed for this one.
    MEventCentre::AddListener<OnESportsMemberTrainStartArgs>(this, MEventType::OnESportsMemberTrainStart,
                                                             {this, [this](const auto&) { UpdateMember(); }});
    MEventCentre::AddListener<OnESportsMemberTrainCompleteArgs>(this, MEventType::OnESportsMemberTrainComplete,
                                                                {this, [this](const auto&) { UpdateMember(); }});
}

void BaseESportsAreaNode::Hidden() {
    MEventCentre::RemoveListener(this);
    GameBase::Hidden();
}

void BaseESportsAreaNode::OnESportsAreaChanged(const OnESportsAreaChangedArgs& args) {
    // The event goes out for each area, and the effect below must not play on the wrong one.
    if (args._DecType != DecType()) {
        return;
    }
    if (GetNode().GetAbove<ESportsSceneNode>() != nullptr) { // a preview in a pop is too small for it
        ESportsFactory::CreateLevelUpEffect(GetNode());
    }
    SetID(args._CurAreaID);
    UpdateMember();
}

// ---- what stands here

void BaseESportsAreaNode::SetID(const std::string& stateID) {
    // The same state again leaves the art standing and doesn't call AfterReadID. _ReadID is set
    // first because UpdatePrefab loads by it.
    if (stateID != _ReadID) {
        _ReadID = stateID;
        UpdatePrefab();
        AfterReadID();
    }
}

// A state without art keeps that of the one before.
void BaseESportsAreaNode::UpdatePrefab() {
    Node* const art = ESportsFactory::LoadAreaPrefab(_ReadID, GetNode());
    if (art == nullptr) {
        return;
    }
    if (_AnimInstance) {
        _AnimInstance->GetNode().SetActive(false); // not to be seen beside the new one in this frame
        _AnimInstance->GetNode().Destroy();
    }
    art->SetFirstSibling();
    art->SetActive(true);
    _AnimInstance = art->Get<ESportsAreaPrefab>();
    // Art without the component stays visible, but offers no slot, so nobody can be placed in it.
    if (!_AnimInstance) {
        LLog::e("电竞", "电竞区域必须添加 ESportsAreaPrefab 组件");
    }
}

void BaseESportsAreaNode::UpdateMember() {
    const std::string member = ESportsTeamMemberTrainModel::GetUsingMemberID(DecType());
    // An empty name stands for nobody on both sides, so an empty area that stays empty ends here
    // too.
    if (member == (_UsingMemberInstance ? _UsingMemberInstance->ReadID() : "")) {
        return;
    }
    if (_UsingMemberInstance) {
        // The reference isn't reset by hand: the use of it below counts on its testing false once
        // the node is destroyed.
        _UsingMemberInstance->GetNode().Destroy();
    }
    // Without art or slot nobody is made, even if somebody trains; the comparison above then
    // differs again at the next call, which tries once more.
    Node* const place = _AnimInstance ? _AnimInstance->SlotAction1() : nullptr;
    if (!member.empty() && place != nullptr) {
        _UsingMemberInstance = TeamMemberNode::Create(member, *place, _AnimInstance->TargetClip());
    }
    if (_AnimInstance) {
        _AnimInstance->SetIsUsing(static_cast<bool>(_UsingMemberInstance));
    }
}

} // namespace cafe

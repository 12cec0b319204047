/*
 * Chooses what the bubble over a training area says, and lets the experience gained float up when
 * a training is completed. RefreshUI does the choosing: it keeps no state of its own but asks the
 * training model each time, so it may be called at any moment. It runs when the bubble is shown,
 * on events about its own area, and when the countdown in the head icon reaches zero.
 */
#include "esports/scene/ESportAreaTopHandle.h"

#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "ui/widgets/AwardFloatText.h"

namespace cafe {

COMPONENT(ESportAreaTopHandle);

void ESportAreaTopHandle::Created() {
    GameBase::Created();
    // All three bubbles and the head icon are used unchecked, so each has to be set in the
    // template.
    for (const auto& bubble : {_ClickToHandle, _ClickToTrain, _ClickToClaim}) {
        bubble->SetAreaType(_AreaType);
    }
    // Time running out is noticed here, through the icon, so that Training can give way to
    // ClickToClaim.
    _HeadIcon->onTimeRemainZero.Add(this, &ESportAreaTopHandle::RefreshUI);
}

void ESportAreaTopHandle::Shown() {
    GameBase::Shown();
    RefreshUI();
    const auto again = [this](const auto& args) {
        if (args.AreaType == _AreaType) {
            RefreshUI();
        }
    };
    // This event calls its area _DecType and the training events call it AreaType, hence two
    // lambdas.
    const auto rebuilt = [this](const auto& args) {
        if (args._DecType == _AreaType) {
            RefreshUI();
        }
    };
    MEventCentre::AddListener<OnESportsMemberTrainStartArgs>(this, MEventType::OnESportsMemberTrainStart,
                                                             {this, again});
    MEventCentre::AddListener<OnESportsMemberTrainCompleteArgs>(this, MEventType::OnESportsMemberTrainComplete,
                                                                {this, &ESportAreaTopHandle::OnTrainComplete});
    MEventCentre::AddListener<OnESportsAreaChangedArgs>(this, MEventType::OnESportsAreaChanged, {this, rebuilt});
}

void ESportAreaTopHandle::Hidden() {
    MEventCentre::RemoveListener(this);
    GameBase::Hidden();
}

void ESportAreaTopHandle::RefreshUI() {
    using State = ESportAreaTopHandleState;
    const std::string member = ESportsTeamMemberTrainModel::GetUsingMemberID(_AreaType);
    // Training is asked before awards, and the area counts as free when both say no. With nobody
    // there, the name passed on is empty.
    if (ESportsTeamMemberTrainModel::GetIfTraining(member)) {
        _DiffStyles->Display(State::Training);
        _HeadIcon->SetID(member);
    } else if (ESportsTeamMemberTrainModel::GetIfAnyAwards(member)) {
        _DiffStyles->Display(State::ClickToClaim);
    } else {
        const bool canTrain = ESportsTeamMemberTrainModel::GetCanTrain(ESportsAreaDataGroup(_AreaType));
        _DiffStyles->Display(canTrain ? State::ClickToHandle : State::Nil);
    }
}

void ESportAreaTopHandle::OnTrainComplete(const OnESportsMemberTrainCompleteArgs& args) {
    if (args.AreaType != _AreaType) {
        return;
    }
    RefreshUI();
    if (AwardFloatText_UI* const text = AwardFloatText_UI::Create()) {
        // An award of 50 reads as the icon followed by "+50".
        text->SetText(Format("{} +{}", GameExtends::ToSpriteText("exp_icon"), args.expAwardsCount));
        text->SetPosition(Vec2(GetNode().WorldPosition()));
    }
}

} // namespace cafe

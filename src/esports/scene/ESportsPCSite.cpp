/*
 * Seats a team member at his desk, or takes him away, as the training model says. UpdateMember
 * compares that with who sits there now, so repeated calls change nothing, and events about other
 * members do no harm.
 */
#include "esports/scene/ESportsPCSite.h"

#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"

namespace cafe {

COMPONENT(ESportsPCSite);

void ESportsPCSite::Shown() {
    GameBase::Shown();
    UpdateMember();
    MEventCentre::AddListener<OnESportsMemberTrainStartArgs>(this, MEventType::OnESportsMemberTrainStart,
                                                             {this, [this](const auto&) { UpdateMember(); }});
    MEventCentre::AddListener<OnESportsMemberTrainCompleteArgs>(this, MEventType::OnESportsMemberTrainComplete,
                                                                {this, [this](const auto&) { UpdateMember(); }});
}

void ESportsPCSite::Hidden() {
    MEventCentre::RemoveListener(this);
    GameBase::Hidden();
}

void ESportsPCSite::UpdateMember() {
    // Awards not yet claimed keep him away as well, so the end of the training time alone doesn't
    // bring him back.
    const bool isAway = ESportsTeamMemberTrainModel::GetIfTraining(_TeamMemberID) ||
                        ESportsTeamMemberTrainModel::GetIfAnyAwards(_TeamMemberID);
    if (isAway && _CharInSite) {
        // _CharInSite isn't reset here; the seat can be filled again only once the reference tests
        // false after this.
        _CharInSite->GetNode().Destroy();
    } else if (!isAway && !_CharInSite) {
        _CharInSite = TeamMemberNode::Create(_TeamMemberID, GetNode(), _IdleClip);
    }
}

} // namespace cafe

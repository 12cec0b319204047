/*
 * Gives a tap on the bubble one of two outcomes, decided at that moment by whether the member
 * using the area has awards waiting: they are claimed, or else the training popup opens.
 */
#include "esports/scene/ESports_ClickToHandle.h"

#include "engine/templates/ComponentType.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "esports/training/GetESportsMemberTrainAwardsOperation.h"
#include "esports/training/Pop_ESports_Train.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {

COMPONENT(ESports_ClickToHandle);

void ESports_ClickToHandle::Created() {
    GameBase::Created();
    GetNode().Get<SpriteButton>()->onClick.Add(this, &ESports_ClickToHandle::OnClick);
}

void ESports_ClickToHandle::OnClick() {
    // Looked up anew on each tap, since the bubble itself keeps only the area type.
    const std::string member = ESportsTeamMemberTrainModel::GetUsingMemberID(_AreaType);
    if (!ESportsTeamMemberTrainModel::GetIfAnyAwards(member)) {
        Pop_ESports_Train::Show(_AreaType);
        return;
    }
    GetESportsMemberTrainAwardsOperation claim(_AreaType);
    claim.showMessage = false; // the experience floats up from the area
    claim.ClaimAwards();
}

} // namespace cafe

#include "esports/training/StackPop_ESports_Train_SelectMember.h"

#include "engine/templates/ComponentType.h"
#include "esports/members/TeamMemberUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(StackPop_ESports_Train_SelectMember);

void StackPop_ESports_Train_SelectMember::Opened() {
    StackPopBase::Opened();
    const std::vector<TeamMemberUserDataArgs>& team = GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers;
    for (std::size_t place = 0; place < std::min(team.size(), members_.size()); ++place) {
        members_[place]->SetID(team[place].ID);
    }
}

void StackPop_ESports_Train_SelectMember::SetAreaType(ESportsAreaTypeEnum areaType) {
    for (const auto& member : members_) {
        member->SetAreaType(areaType);
    }
}

} // namespace cafe

#pragma once

#include "esports/areas/ESportsAreaDataGroup.h"
#include "esports/members/TeamMemberDataGroup.h"

namespace cafe {

// Takes the experience that a training has brought. The member rests, and the area is free again.
class GetESportsMemberTrainAwardsOperation {
public:
    explicit GetESportsMemberTrainAwardsOperation(ESportsAreaTypeEnum areaType);

    // False, and nothing has changed, before the training is over.
    bool ClaimAwards();

    bool showMessage = true;

private:
    ESportsAreaDataGroup m_AreaData;
    TeamMemberDataGroup m_MemberData; // who trains there
};

} // namespace cafe

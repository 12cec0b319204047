#pragma once

#include "esports/areas/ESportsAreaDataGroup.h"
#include "esports/members/TeamMemberDataGroup.h"

namespace cafe {

// Sends a member to train in an area.
class SetESportsMemberTrainOperation {
public:
    SetESportsMemberTrainOperation(std::string_view memberID, ESportsAreaTypeEnum areaType);

    // False, and nothing has changed, when the area or the member is taken.
    bool StartTrain();

private:
    ESportsAreaDataGroup m_AreaData;
    TeamMemberDataGroup m_UsingMemberData; // empty while somebody else trains there
};

} // namespace cafe

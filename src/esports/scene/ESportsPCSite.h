#pragma once

#include "esports/scene/TeamMemberNode.h"

namespace cafe {

// The seat of one member, among the desks of the team. It is empty from the start of his training until he has handed
// over what it brought.
class ESportsPCSite final : public GameBase {
public:
    TeamMemberNode* CharInSite() const { return _CharInSite.Get(); } // null while he is away

    void Shown() override;
    void Hidden() override;

private:
    void UpdateMember();

    std::string _TeamMemberID;
    ESportsTeamMemberAnimClip _IdleClip = ESportsTeamMemberAnimClip::Idle;
    Ref<TeamMemberNode> _CharInSite;

    FIELDS(ESportsPCSite, GameBase, _TeamMemberID, _IdleClip)
};

} // namespace cafe

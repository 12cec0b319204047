#pragma once

#include "characters/base/CharacterNode.h"
#include "esports/scene/ESportsAreaPrefab.h"

namespace cafe {

// One of the team, at his computer or where he trains.
class TeamMemberNode final : public CharacterNode {
public:
    // Puts a member at this place, shown, and doing that for good; with Null he just stands there. Null when there is
    // no such member.
    static TeamMemberNode* Create(const std::string& memberID, engine::Node& place, ESportsTeamMemberAnimClip clip);

protected:
    void AfterReadID() override;
    void OnReplacedSkin(engine::Node& newSkin) override;

private:
    void Act();

    ESportsTeamMemberAnimClip clip_ = ESportsTeamMemberAnimClip::Null;

    FIELDS(TeamMemberNode, CharacterNode)
};

} // namespace cafe

/*
 * Creates a team member at a place and has him play one clip. AfterReadID asks for the skin named
 * in his config, and whenever a skin is replaced, OnReplacedSkin starts the clip again through
 * Act.
 */
#include "esports/scene/TeamMemberNode.h"

#include "config/tables/TeamMemberCfgs.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(TeamMemberNode);

TeamMemberNode* TeamMemberNode::Create(const std::string& memberID, engine::Node& place,
                                       ESportsTeamMemberAnimClip clip) {
    auto* const member = GameFactoryManager::CreateTeamMember<TeamMemberNode>(memberID);
    if (member != nullptr) {
        // Stored before Act, which reads it, and kept afterwards so that a skin arriving later can
        // start the same clip.
        member->clip_ = clip;
        member->GetNode().SetParent(place);
        member->GetNode().SetActive(true);
        member->Act();
    }
    return member;
}

void TeamMemberNode::AfterReadID() {
    if (const TeamMemberCfg* const config = GameDataManager::TeamMemberCfgs().FindConfig(ReadID())) {
        LoadSkin(config->itemprefab());
    }
}

// He may get his looks before he has anything to do, or some frames later.
void TeamMemberNode::OnReplacedSkin(engine::Node&) {
    Act();
}

void TeamMemberNode::Act() {
    if (clip_ != ESportsTeamMemberAnimClip::Null) {
        PlayAnim(engine::EnumName(clip_));
    }
}

} // namespace cafe

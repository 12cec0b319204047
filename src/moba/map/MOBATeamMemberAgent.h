#pragma once

#include "characters/walkers/NavAgentForCharacter.h"
#include "core/events/ClubEvents.h"
#include "engine/draw/Image.h"
#include "engine/ui/Alternatives.h"
#include "moba/map/ESportsMOBAGameLineOfAttack.h"

namespace cafe {

class MOBALittleMapView;

// One of the ten who fight on a match's map. What he does next is decided by the states of his behaviour.
class MOBATeamMemberAgent final : public GameBase {
public:
    void InitTeamMember(const engine::Picture* headIcon, MOBATMemberLocationTypeEnum type, MOBATeamColorEnum team);
    void SetMemberColor(MOBATeamColorEnum teamColor);
    // Only the end of the game changes what he does.
    void UpdateAIState(ESportsMatchGameStateEnum state);

    MOBATeamColorEnum GetTeamColor() const { return m_TeamColor; }
    MOBATMemberLocationTypeEnum GetMemberType() const { return memberType_; }
    NavAgentForCharacter* GetNavAgent() const { return m_Agent.Get(); }
    bool Inited() const { return inited_; }

    // ---- what can be seen of a fight; nobody wins or loses a match by it
    // At the opponent who is near enough, if there is one. He gets out of the way.
    void Strike();
    // He falls in front of an opponent, or else goes home by magic.
    void LeaveBattle();

    void Validate() override;
    void Step() override;

private:
    MOBATeamMemberAgent* NearestEnemy() const;
    void Dodge();

    Ref<NavAgentForCharacter> m_Agent;
    MOBATeamColorEnum m_TeamColor = MOBATeamColorEnum::Nil;
    Ref<engine::Alternatives> m_TeamColorDiffStyle; // the blue look, then the red one
    Ref<engine::Image> m_HeadIcon;
    Ref<engine::Animator> m_Behavior, m_Figure;
    MOBATMemberLocationTypeEnum memberType_ = MOBATMemberLocationTypeEnum::Top;
    bool inited_ = false;
    Vec2 place_; // where he was drawn last

    FIELDS(MOBATeamMemberAgent, GameBase, m_Agent, m_TeamColor, m_TeamColorDiffStyle, m_HeadIcon, m_Behavior, m_Figure)
};

} // namespace cafe

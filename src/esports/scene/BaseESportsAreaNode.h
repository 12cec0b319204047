#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "esports/scene/TeamMemberNode.h"

namespace cafe {

struct OnESportsAreaChangedArgs;
struct OnESportsMemberTrainStartArgs;
struct OnESportsMemberTrainCompleteArgs;

// The place of an area in the club. It shows the art of the state that the area is in, and who trains there.
class BaseESportsAreaNode : public GameBase {
public:
    virtual ESportsAreaTypeEnum DecType() const = 0;
    const std::string& ReadID() const { return _ReadID; }                      // the state on show
    ESportsAreaPrefab* AnimInstance() const { return _AnimInstance.Get(); }    // its art; null when there is none
    TeamMemberNode* UsingMember() const { return _UsingMemberInstance.Get(); } // null while nobody trains

    void Shown() override;
    void Hidden() override;

protected:
    virtual void AfterReadID() {} // other art stands here now

private:
    void SetID(const std::string& stateID);
    void UpdatePrefab();
    void UpdateMember();
    void OnESportsAreaChanged(const OnESportsAreaChangedArgs& args);

    std::string _ReadID;
    Ref<ESportsAreaPrefab> _AnimInstance;
    Ref<TeamMemberNode> _UsingMemberInstance;

    FIELDS(BaseESportsAreaNode, GameBase)
};

// ---- those that do no more than that

class ESportsSponsorAreaNode final : public BaseESportsAreaNode {
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::SponsorArea; }
    FIELDS(ESportsSponsorAreaNode, BaseESportsAreaNode)
};
class ESportsTrophyAreaNode final : public BaseESportsAreaNode {
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::TrophyArea; }
    FIELDS(ESportsTrophyAreaNode, BaseESportsAreaNode)
};
class ESportsTacticAreaNode final : public BaseESportsAreaNode {
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::TacticArea; }
    FIELDS(ESportsTacticAreaNode, BaseESportsAreaNode)
};
class ESportsReactionAreaNode final : public BaseESportsAreaNode {
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::ReactionArea; }
    FIELDS(ESportsReactionAreaNode, BaseESportsAreaNode)
};
class ESportsCoachAreaNode final : public BaseESportsAreaNode {
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::CoachArea; }
    FIELDS(ESportsCoachAreaNode, BaseESportsAreaNode)
};
class ESportsTeamMemberArea final : public BaseESportsAreaNode { // its art brings the seats: see ESportsPCSite
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::TeamMemberArea; }
    FIELDS(ESportsTeamMemberArea, BaseESportsAreaNode)
};
class ESportsPTAreaNode final : public BaseESportsAreaNode {
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::PTArea; }
    FIELDS(ESportsPTAreaNode, BaseESportsAreaNode)
};
class ESportsReplayAreaNode final : public BaseESportsAreaNode {
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::ReplayArea; }
    FIELDS(ESportsReplayAreaNode, BaseESportsAreaNode)
};

} // namespace cafe

#pragma once

#include "characters/base/BubblesNode.h"
#include "characters/base/CharacterNode.h"

namespace cafe {

enum class ExpatriatesBehaviorCondition { Exit = 0 };
BOOST_DESCRIBE_ENUM(ExpatriatesBehaviorCondition, Exit)

// A friend of the house who offers an errand, or is back from one. His id is the errand's.
class ExpatriatesNode final : public CharacterNode {
public:
    BubblesNode& Bubble() const { return *m_Bubble; }
    void SetBehaviourTransition_Bool(ExpatriatesBehaviorCondition condition, bool value = true);

    // Walks to his place, and waits there until the player taps his call.
    engine::Routine IWaitForEnterHallAndClicked();
    // He melts into the doorway first.
    void Leave();
    void DestroyNode();

protected:
    void AfterReadID() override;
    void OnReplacedSkin(engine::Node& newSkin) override;

private:
    engine::Routine IWaitForClickExclamation();

    Ref<engine::Animator> BehaviorFSM_;
    Ref<BubblesNode> m_Bubble;
    Ref<engine::AlphaGroup> veil_;

    FIELDS(ExpatriatesNode, CharacterNode, BehaviorFSM_, m_Bubble, veil_)
};

} // namespace cafe

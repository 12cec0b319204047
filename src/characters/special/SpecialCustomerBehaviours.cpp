/*
 * Connects the visitor's animator to his code: entering the first state hands him over to his
 * role, and entering the last makes him walk out.
 */
#include "characters/special/SpecialCustomerNode.h"
#include "engine/anim/StateBehaviour.h"

// The two states of every visit (content/animations/characters/visitor.yaml). All between them is the role's.
namespace cafe {

class SpecialCustomerBehaviour_Born final : public engine::StateBehaviour {
public:
    void OnEnter(engine::Animator& animator) override {
        auto* const visitor = animator.GetNode().Get<SpecialCustomerNode>();
        // The role is made with his first skin. If this state is entered before that, nothing is
        // started.
        if (visitor != nullptr && visitor->BehaviourImplement() != nullptr) {
            visitor->BehaviourImplement()->Born(*visitor);
        }
    }

    FIELDS(SpecialCustomerBehaviour_Born, StateBehaviour)
};

class SpecialCustomerBehaviour_Exit final : public engine::StateBehaviour {
public:
    void OnEnter(engine::Animator& animator) override {
        if (auto* const visitor = animator.GetNode().Get<SpecialCustomerNode>()) {
            // The walk runs as a routine of the visitor himself, so this state needn't keep track
            // of it.
            visitor->WalkOut();
        }
    }

    FIELDS(SpecialCustomerBehaviour_Exit, StateBehaviour)
};

STATE_BEHAVIOUR(SpecialCustomerBehaviour_Born);
STATE_BEHAVIOUR(SpecialCustomerBehaviour_Exit);

} // namespace cafe

#pragma once

#include "characters/customers/CustomerNode.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "core/CoroutineManager.h"
#include "engine/anim/StateBehaviour.h"

namespace cafe {

// A part of a guest's visit: what he does while the graph of his behaviour is in one state. Every guest has his own
// object for each state.
class CustomerBehaviour_Base : public engine::StateBehaviour {
public:
    void OnEnter(engine::Animator& animator) final;
    void OnExit(engine::Animator& animator) final;

protected:
    virtual void Enter() {}
    // Also when he is called away in the middle of it: leaves nothing behind that others wait for.
    virtual void Leave() {}

    // There as long as the state is.
    CustomerNode& Customer() const { return *Customer_; }
    AStarAgentForCharacter& Walker() const { return *Customer_->NavAgent(); }
    void Want(CustomerBehaviorCondition next) const { Customer_->SetBehaviourTransition_Bool(next); }

    // What takes its time; it ends with the state, and with the guest. One at a time.
    void Run(engine::Routine routine);

private:
    Ref<CustomerNode> Customer_;
    Ref<engine::RoutineRun> run_;

    FIELDS(CustomerBehaviour_Base, StateBehaviour)
};

} // namespace cafe

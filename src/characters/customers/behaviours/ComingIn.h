#pragma once

#include "characters/customers/behaviours/CustomerBehaviour_Base.h"

// What a guest does between the door and his seat.
namespace cafe {

// Came by himself: for a snack.
class CustomerBehaviour_AutoEnterConside final : public CustomerBehaviour_Base {
protected:
    void Enter() override { Want(CustomerBehaviorCondition::WantSimpleConsume); }

    FIELDS(CustomerBehaviour_AutoEnterConside, CustomerBehaviour_Base)
};

// Stands in the line at the bar and asks for a seat. Where the line is full he is cross, and thinks of something else.
class CustomerBehaviour_GotoBarCounter final : public CustomerBehaviour_Base {
protected:
    void Enter() override;

private:
    void Served(bool isServed);
    engine::Routine Chat();

    FIELDS(CustomerBehaviour_GotoBarCounter, CustomerBehaviour_Base)
};

// Is on his way to the seat that the bar has found for him. Without one, or without a way there, he gives up.
class CustomerBehaviour_GotoPC final : public CustomerBehaviour_Base {
public:
    void OnStep(engine::Animator& animator) override;

    FIELDS(CustomerBehaviour_GotoPC, CustomerBehaviour_Base)
};

} // namespace cafe

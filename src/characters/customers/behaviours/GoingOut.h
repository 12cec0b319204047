#pragma once

#include "characters/customers/behaviours/CustomerBehaviour_Base.h"

// What comes after the hall: the VIP room, or the door.
namespace cafe {

// The VIP room's bar receives him, and leads him from there on. Without one he goes home.
class CustomerBehaviour_GotoVIPRoom final : public CustomerBehaviour_Base {
protected:
    void Enter() override;

    FIELDS(CustomerBehaviour_GotoVIPRoom, CustomerBehaviour_Base)
};

// Strolls about, to see what there is.
class CustomerBehaviour_Wander final : public CustomerBehaviour_Base {
protected:
    void Enter() override { Run(Wander()); }

private:
    engine::Routine Wander();

    FIELDS(CustomerBehaviour_Wander, CustomerBehaviour_Base)
};

class CustomerBehaviour_ExitHall final : public CustomerBehaviour_Base {
protected:
    void Enter() override { Run(GoHome()); }

private:
    engine::Routine GoHome();

    FIELDS(CustomerBehaviour_ExitHall, CustomerBehaviour_Base)
};

} // namespace cafe

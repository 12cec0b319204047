/*
 * Holds the last states of a visit: one hands the customer to the VIP room, or asks for Exit when
 * he isn't received, one strolls and then asks for Exit, and one walks him to the door and fades
 * him out.
 */
#include "characters/customers/behaviours/GoingOut.h"

#include "api/VipRoom.h"
#include "hall/scene/HallSceneNode.h"

namespace cafe {

STATE_BEHAVIOUR(CustomerBehaviour_GotoVIPRoom);
STATE_BEHAVIOUR(CustomerBehaviour_Wander);
STATE_BEHAVIOUR(CustomerBehaviour_ExitHall);

using Condition = CustomerBehaviorCondition;

void CustomerBehaviour_GotoVIPRoom::Enter() {
    if (!api::VipRoom::Get().ReceiveGuest(Customer())) {
        Want(Condition::Exit);
    }
}

engine::Routine CustomerBehaviour_Wander::Wander() {
    constexpr int kWalks = 3;
    for (int walk = 0; walk < kWalks; ++walk) {
        // Looked up again for each walk, since the hall may be gone after a wait; he then stops
        // strolling early.
        const HallSceneNode* const hall = HallSceneNode::GetInstance();
        if (hall == nullptr) {
            break;
        }
        co_await Walker().GoTo(hall->GetWanderPoint_Rand());
        Customer().Speak(CustomerNode::Talk::Wander);
        co_await Seconds(1);
    }
    Want(Condition::Exit);
}

engine::Routine CustomerBehaviour_ExitHall::GoHome() {
    if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        Walker().SetStop();
        Walker().SetMovePoint(hall->GetHallEnterExitPos(), {});
        co_await Walker().Arrival();
    }
    // Without a hall there is no door to walk to, and he fades where he stands.
    Customer().FadeAway();
}

} // namespace cafe

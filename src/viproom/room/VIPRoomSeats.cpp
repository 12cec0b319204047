/*
 * Adds what two of the four seats do around the shared customer animation of VIPRoomDecorateBase;
 * the cockpit and the TV corner are just registered. The arcade seat switches the guest's agent to
 * the VIP move, the bar seat gives him a cup, and OnGetUp undoes either.
 */
#include "viproom/room/VIPRoomSeats.h"

#include "characters/walkers/AStarAgentForCharacter.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(VIPRoomArcadeVRGameNode);
COMPONENT(VIPRoomBarAreaSideNode);
COMPONENT(VIPRoomCockpitNode);
COMPONENT(VIPRoomTVGameNode);

void VIPRoomArcadeVRGameNode::PlayCustomerAnim(CustomerNode& guest, const std::string& animName) {
    // An animation other than "Move" clears the flag again, and the speed below then becomes 0.
    guest.NavAgent()->IsUseVipMove = animName == "Move";
    VIPRoomDecorateBase::PlayCustomerAnim(guest, animName);
    guest.NavAgent()->SetAnimatorParams_MoveSpeed(guest.NavAgent()->IsUseVipMove ? 1 : 0);
}

void VIPRoomArcadeVRGameNode::OnGetUp(CustomerNode& guest) {
    guest.NavAgent()->IsUseVipMove = false;
}

void VIPRoomBarAreaSideNode::PlayCustomerAnim(CustomerNode& guest, const std::string& animName) {
    VIPRoomDecorateBase::PlayCustomerAnim(guest, animName);
    guest.HoldInHand("held_cup");
}

void VIPRoomBarAreaSideNode::OnGetUp(CustomerNode& guest) {
    guest.HoldInHand();
}

} // namespace cafe

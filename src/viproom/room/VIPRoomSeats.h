#pragma once

#include "viproom/room/VIPRoomDecorateBase.h"

// What guests can do in the VIP room.
namespace cafe {

// An arcade machine, or goggles. Some are played by walking on the spot.
class VIPRoomArcadeVRGameNode final : public VIPRoomDecorateBase {
    void PlayCustomerAnim(CustomerNode& guest, const std::string& animName) override;
    void OnGetUp(CustomerNode& guest) override;
    FIELDS(VIPRoomArcadeVRGameNode, VIPRoomDecorateBase)
};

// Seats beside the bar. A drink comes with them.
class VIPRoomBarAreaSideNode final : public VIPRoomDecorateBase {
    void PlayCustomerAnim(CustomerNode& guest, const std::string& animName) override;
    void OnGetUp(CustomerNode& guest) override;
    FIELDS(VIPRoomBarAreaSideNode, VIPRoomDecorateBase)
};

class VIPRoomCockpitNode final : public VIPRoomDecorateBase {
    FIELDS(VIPRoomCockpitNode, VIPRoomDecorateBase)
};

// The corner with the big television.
class VIPRoomTVGameNode final : public VIPRoomDecorateBase {
    FIELDS(VIPRoomTVGameNode, VIPRoomDecorateBase)
};

} // namespace cafe

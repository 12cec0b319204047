#pragma once

#include "api/Feature.h"

namespace cafe {
class CustomerNode;
} // namespace cafe

namespace engine {
class Node;
} // namespace engine

namespace cafe::api {

// The VIP room and its games.
struct VipRoom : Feature<VipRoom> {
    virtual bool IsUnlock() const { return false; }
    virtual bool IsMiniGameRun() const { return false; }                        // one of its games covers everything
    virtual int GetAlreadyNum(std::string_view /*goodsID*/) const { return 0; } // won on the wheel today
    // So many more plays of its games a day, for good.
    virtual void AddPlayGameMaxCount(int /*count*/) const {}
    // Takes a guest in, and sees him out by his condition `Exit`. False when there is no room.
    virtual bool ReceiveGuest(CustomerNode& /*guest*/) const { return false; }
    virtual engine::Node* GameButton() const { return nullptr; } // null: it isn't on show
};

} // namespace cafe::api

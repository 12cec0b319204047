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
    virtual bool IsUnlock() const = 0;
    virtual bool IsMiniGameRun() const = 0;                        // one of its games covers everything
    virtual int GetAlreadyNum(std::string_view goodsID) const = 0; // won on the wheel today
    // So many more plays of its games a day, for good.
    virtual void AddPlayGameMaxCount(int count) const = 0;
    // Takes a guest in, and sees him out by his condition `Exit`. False when there is no room.
    virtual bool ReceiveGuest(CustomerNode& guest) const = 0;
    virtual engine::Node* GameButton() const = 0; // null: it isn't on show
};

} // namespace cafe::api

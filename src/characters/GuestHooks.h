#pragma once

#include "core/Singleton.h"

#include <functional>

namespace cafe {

class CustomerNode;

// What guests have to know of features that stand above them. Each fills in its own answer; without one it is no, or
// nothing happens.
class GuestHooks final : public Singleton<GuestHooks> {
public:
    // Another guest has come, for the play statistics.
    std::function<void()> onReception;

    // The player has tapped a wish. `missingGameID` is the game when he doesn't own it yet, else empty.
    std::function<void(std::string_view missingGameID)> onTouchGameBubble;

    // Somebody sells snacks right now: people buy more easily.
    std::function<bool()> isSalespersonWorking;

    // Takes a guest into the VIP room, and sees him out by his condition `Exit`. False when there is no room.
    std::function<bool(CustomerNode&)> receiveVipGuest;

    static bool Ask(const std::function<bool()>& question) { return question && question(); }
};

} // namespace cafe

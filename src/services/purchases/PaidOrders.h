#pragma once

#include "core/JsonUtil.h"

namespace cafe {

// Orders that are paid. Each is in a file before anybody hears of it. That it was delivered stands in the player's
// game, which is saved together with what he got: however suddenly the game ends, he gets it once.
class PaidOrders {
public:
    struct Order {
        std::string id;
        int product = 0;

        RECORD(Order, id, product)
    };

    // The orders of earlier runs that were never delivered.
    const std::vector<Order>& Read();
    // Notes an order; none when it is known already. An order without a name is a new one.
    std::optional<Order> Note(const std::string& name, int product);
    // To be called in the frame in which the player got the goods.
    static void Delivered(const Order& order);

private:
    static bool IsDelivered(const Order& order);
    void Write() const;

    std::vector<Order> orders_; // delivered ones stay until the next start, when that is certain
};

} // namespace cafe

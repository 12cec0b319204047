#pragma once

#include "goods/Goods.h"

namespace cafe {

struct PayConsumeResult {
    bool PaySuc = false;
    std::int64_t NeedCount = 0; // so much more would be needed
};

// Prices: can the player pay them, what is missing, and away with the money. Only what lies in the bag can be paid;
// a price that names anything else is never met.
struct ConsumeHelper {
    static PayConsumeResult PayConsome(const DefaultConsume& consume, bool pay);

    // True when all can be paid together. What can't be is listed, in its order.
    static bool CheckConsume(const std::vector<DefaultConsume>& consumes,
                             std::vector<DefaultConsume>* notMeet = nullptr);
    // Each that can be paid is paid, whatever becomes of the others. `results` tells of each, in its order.
    static bool PayConsomes(const std::vector<DefaultConsume>& consumes,
                            std::vector<PayConsumeResult>* results = nullptr);

    // "Needs: Coins x100、Tactics Notes x2", of everything that lies in the bag; empty when nothing does.
    static std::string ConvertToString(const std::vector<DefaultConsume>& consumes);
};

} // namespace cafe

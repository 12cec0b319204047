#pragma once

#include "goods/Goods.h"

#include <optional>

class VipGameLotteryCfg;

namespace cafe {

// What stands on the wheel, and the places at which its free turns stop.
struct LotteryWheel {
    std::vector<DefaultGoods> awards;
    std::vector<std::size_t> coming;
};

// Decides what stands on the lottery wheel after a game: what the player still lacks for his furniture, prizes of the
// greatest series that he has won, and some that may come only so often a day.
struct VipGameLottery {
    // In any order, and perhaps fewer than wanted. One entry may stand there more than once.
    static std::vector<VipGameLotteryCfg> Generate(std::string_view gameID, int needTotal);
    // What an entry is worth today: coin, gold and members grow with the café. None for an entry without goods.
    static std::optional<DefaultGoods> GenerateAward(const VipGameLotteryCfg& entry);

    // ---- what the wheel gives. It is noted before the wheel turns, so that a turn that is cut short is still paid.
    // Draws the free turns; each brings something else. What an earlier wheel still owes is paid before.
    static LotteryWheel Draw(std::vector<DefaultGoods> awards, int turns);
    static LotteryWheel GenerateItem(std::string_view gameID, int turns); // the wheel after a play of that game
    static void Owe(const DefaultGoods& prize);
    static void PayNext(); // the first that is owed, with a message
    static void Settle();  // all of them, silently
};

} // namespace cafe

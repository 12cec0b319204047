#pragma once

#include <string_view>

namespace cafe {

// Goods that the code itself speaks of.
struct GoodsID {
    static constexpr std::string_view ID_GOLD = "goods_gold";
    static constexpr std::string_view ID_VIP = "goods_vip"; // members
    static constexpr std::string_view ID_EXP = "goods_exp";
    static constexpr std::string_view ID_Coin = "goods_coin"; // not the hall's coins: take ID_VIPGOLD
    static constexpr std::string_view ID_VIPGOLD = ID_Coin;
    static constexpr std::string_view ID_CHIP = "goods_chip";
    static constexpr std::string_view ID_MOBADEBRIS = "goods_mobadebris";
    static constexpr std::string_view ID_STAFF_REPAIRMAN = "staff_1006";
    static constexpr std::string_view ID_Reputation = "goods_reputation";
    static constexpr std::string_view ID_Diamond = "goods_diamond";
};

} // namespace cafe

#pragma once

#include "core/MathTools.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"

namespace cafe {

// The only way to change how much of a goods the player has. A change happens whole or not at all: never below 0, never
// above what the bag may hold of it. Everybody hears of it (OnBagGoodsItemCountChanged), and the bag is saved.
//
//     GoodsBagUtility::Coin().Add(100);
//     if (GoodsBagUtility::GetGoods("item1001").ReleaseItem(2)) { ... }
class BagGoodsOperation {
public:
    explicit BagGoodsOperation(std::string_view goodsID) : m_GoodsID(goodsID) {}

    // What the player is told, and what opens doors. Of members this is the larger one of two counts: a copy survives a
    // lost bag.
    std::int64_t GetGoodsCount() const;
    std::int64_t GetMaxCount() const;

    // False when nothing has changed. The sign of the value doesn't matter, only the operator does.
    bool Set(std::int64_t value, MathOperator op) const;
    bool Add(std::int64_t count) const { return Set(count, MathOperator::Add); }
    bool ReleaseItem(std::int64_t count) const { return Set(count, MathOperator::Release); }

    // Uses up so many of them for what they do. False, and nothing is lost, when that isn't possible now.
    bool UseItem(std::int64_t count) const;

    bool showMessage = false; // "Coins +100" in the middle of the screen
    bool saveData = true;
    bool isEarned = true; // what is only given back isn't, and no goal counts it

private:
    void ShowMessageIfNeed(std::int64_t prev, std::int64_t current) const;

    std::string m_GoodsID;
};

// Handles on what the player has.
struct GoodsBagUtility {
    static BagGoodsOperation Coin() { return GetGoods(GoodsID::ID_GOLD); }
    static BagGoodsOperation VIP() { return GetGoods(GoodsID::ID_VIP); }
    static BagGoodsOperation Exp() { return GetGoods(GoodsID::ID_EXP); }
    static BagGoodsOperation Chip() { return GetGoods(GoodsID::ID_CHIP); }
    static BagGoodsOperation VipGold() { return GetGoods(GoodsID::ID_VIPGOLD); }
    static BagGoodsOperation MOBADebris() { return GetGoods(GoodsID::ID_MOBADEBRIS); }
    static BagGoodsOperation Reputation() { return GetGoods(GoodsID::ID_Reputation); }
    static BagGoodsOperation Diamond() { return GetGoods(GoodsID::ID_Diamond); }
    static BagGoodsOperation GetGoods(std::string_view id) { return BagGoodsOperation(id); }

    // Another game begins: its members are counted anew.
    static void Clear();
};

} // namespace cafe

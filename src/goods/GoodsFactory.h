#pragma once

#include "goods/GoodsID.h"
#include "goods/drops/DropAward.h"
#include "startup/GameFactoryManager.h"

class CfgAwards;

namespace cafe {

// Makes goods of what the tables say, finds what they say of goods, and lets payments fall on the floor.
class GoodsFactory final : public GameFactory {
public:
    // None when no table has the id, or when that kind's table doesn't; only the second is a mistake and logged.
    static std::optional<GoodsConfig> GetGoodsConfig(std::string_view id);
    static std::optional<GoodsConfig> GetGoodsConfig(GoodsTypeEnum type, std::string_view id);

    // An entry of a price or a prize: `Convert(cfg->buyconsumes())`.
    static DefaultGoods Convert(const CfgAwards& entry);
    static DefaultGoods Convert(const DefaultGoods& entry) { return entry; }
    template <class List>
    requires requires(const List& list) { std::begin(list); }
    static std::vector<DefaultGoods> Convert(const List& entries) {
        std::vector<DefaultGoods> goods;
        for (const auto& entry : entries) {
            goods.push_back(Convert(entry));
        }
        return goods;
    }

    static DefaultConsume GetCoinConsume(std::int64_t count) { return {GoodsID::ID_GOLD, count}; }
    static DefaultConsume GetVIPConsume(std::int64_t count) { return {GoodsID::ID_VIP, count}; }
    static DefaultConsume GetExpConsume(std::int64_t count) { return {GoodsID::ID_EXP, count}; }

    // Any of the materials; none when the table has none.
    static std::optional<DefaultGoods> CreateRandomMaterial(std::int64_t count);

    // Where many lie already, the new one goes to the last of them. Answers the one that lies there now; null when
    // there is nothing to pay, or no hall.
    static DropAward* CreateDropAwardInstance(DropAbleAwardType type, std::int64_t count, Vec2 position);

private:
    static DropAward* MCreateDropAwardInstance(DropAbleAwardType type, std::int64_t count, Vec2 position);
    static DropAward* TryMergeDropAward(const DropAward& drop);
};

} // namespace cafe

#pragma once

#include "goods/Goods.h"
#include "startup/GameFactoryManager.h"

class HardwareGameMatCfg;

namespace cafe {

class HardwareGameResultItems_Item;
class HardwareGameResultMaterial_Item;
class HardwareGameTreasure;

// Questions to the table of materials.
struct HardwareGameMats {
    static const HardwareGameMatCfg* FindConfigByScore(std::int64_t score); // null: no row covers it
    static bool IsRange(const HardwareGameMatCfg& row, std::int64_t score);
    static DefaultGoods GetGoodsByPowRandom(const HardwareGameMatCfg& row);
};

// Decides what a hunt hides, and makes its treasures and the rows of its results.
class HardwareGameFactory final : public GameFactory {
public:
    // Materials, the more the faster the computers are, and then one item. What the tables lack is left out.
    static std::vector<DefaultGoods> GetTreasureGoodsAwards(int materialCount);

    // Null without the template.
    static HardwareGameTreasure* CreateHardwareGameTreasure(const DefaultGoods& goods, engine::Node& parent);
    static HardwareGameResultItems_Item* CreateResultItems_Item(const DefaultGoods& goods, engine::Node& parent);
    static HardwareGameResultMaterial_Item* CreateResultMaterial_Item(const DefaultGoods& goods, engine::Node& parent);
};

} // namespace cafe

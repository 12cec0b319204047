#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cafe {

struct ShopManagerCfg_Lv {
    std::string ID;
    std::int32_t Level = 0;
    std::int32_t Business = 0, Negotiate = 0, Management = 0; // what counts in contests
    std::int32_t SkillBenefitType = 0;                        // the StoreType that gains by the skill
    std::int32_t SkillBenefitValue = 0;                       // in thousandths
    std::int64_t LvUpDiamondPrice = 0;                        // to the next level
    std::string RankupGoodsID1, RankupGoodsCount1;
    std::string RankupGoodsID2, RankupGoodsCount2;
    std::string RankupGoodsID3, RankupGoodsCount3;
    std::string LevelUpcondition;
    std::vector<std::string> Value;
    RECORD(ShopManagerCfg_Lv, ID, Level, Business, Negotiate, Management, SkillBenefitType, SkillBenefitValue,
           LvUpDiamondPrice, RankupGoodsID1, RankupGoodsCount1, RankupGoodsID2, RankupGoodsCount2, RankupGoodsID3,
           RankupGoodsCount3, LevelUpcondition, Value)
};

// Someone who runs a floor of a flagship store.
struct ShopManagerCfg {
    std::string ID;
    std::string Name;
    std::string Introduce;
    std::int32_t Rank = 0;
    std::string IconResName;
    std::string UnlockGoodsID; // the first of these fragments brings the manager
    std::string ItemPrefab;
    std::vector<ShopManagerCfg_Lv> Lv;
    RECORD(ShopManagerCfg, ID, Name, Introduce, Rank, IconResName, UnlockGoodsID, ItemPrefab, Lv)
};

} // namespace cafe

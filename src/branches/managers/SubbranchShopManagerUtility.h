#pragma once

#include "branches/records/SubbranchShopManagerUserData.h"
#include "config/branch/ShopManagerCfg.h"

#include <optional>

namespace cafe {

// What a manager does for a floor of the right kind.
struct SubbranchShopManagerSkillLevelModel {
    int skillBenefit = 0; // the StoreType that gains by it
    int SkillLevel = 1;
    int shopManagerRank = 0;
    float m_BenefitMul = 0; // 0.25: a quarter more. 0: his rank and level decide

    // So many times the diamonds.
    float GetSkillDiamondBenefitMultiple() const;
    // For the player. `isSuitable`: he runs a floor of that kind, or is about to.
    std::string GetSkillFormat2(bool isSuitable) const;
};

// What is known of shop managers, in the tables and in the player's game. Null: there is no such.
struct SubbranchShopManagerUtility {
    static SubbranchShopManagerUserData& User();

    // ---- the tables. The first piece of his contract brings a manager.
    static const ShopManagerCfg* GetShopManagerConfigByDebrisGoodsID(std::string_view goodsID);
    static const ShopManagerCfg_Lv* GetShopManagerConfigLevel(std::string_view id, int level);

    // ---- who works where. The records last until the next change of place.
    using Placing = SubbranchPlacingShopManagerUserDataArgs;
    static const Placing* GetUsing(std::string_view id);
    static const Placing* GetUsing(int city, int floor);
    static std::string GetFormat(const Placing* placing); // "Chengdu Internet café", or that he is free

    // None for somebody who doesn't work for the player.
    static std::optional<SubbranchShopManagerSkillLevelModel> GetSkill(std::string_view id);
    static SubbranchShopManagerSkillLevelModel GetSkill(const ShopManagerCfg& manager, const ShopManagerCfg_Lv& level);
};

} // namespace cafe

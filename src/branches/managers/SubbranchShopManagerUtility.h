#pragma once

#include "branches/records/SubbranchShopManagerUserData.h"
#include "config/branch/ShopManagerCfg.h"
#include "config/branch/ShopManagerDebrisCfg.h"

#include <optional>

namespace cafe {

// What a manager does for a floor of the right kind.
struct SubbranchShopManagerSkillLevelModel {
    int skillBenefit = 0; // the StoreType that gains by it
    int SkillLevel = 1;
    int shopManagerRank = 0;
    float m_BenefitMul = 0; // 0.25: a quarter more. 0: his rank and level decide

    // With him the floor earns so many times the diamonds.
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
    static int GetRankByDebrisGoodsID(std::string_view goodsID); // -1: no manager belongs to these goods

    // Whom recruiting brings: by advertisement, and when the boss asks in person. `isAll`: also those who don't come
    // yet.
    static std::vector<ShopManagerDebrisCfg> GetDebrisPool1(bool isAll) { return GetDebrisPool(0, isAll); }
    static std::vector<ShopManagerDebrisCfg> GetDebrisPool2(bool isAll) { return GetDebrisPool(1, isAll); }
    static bool IsInReach(const ShopManagerDebrisCfg& entry);
    // The manager whose pieces these are works for the player, who has all that the levels before him take: more would
    // be of no use.
    static bool HasAllPieces(std::string_view goodsID);

    // ---- who works where. The records last until the next change of place.
    using Placing = SubbranchPlacingShopManagerUserDataArgs;
    static const Placing* GetUsing(std::string_view id);
    static const Placing* GetUsing(int city, int floor);
    static std::string GetFormat(const Placing* placing); // "Chengdu Internet café", or that he is free

    // None for somebody who doesn't work for the player.
    static std::optional<SubbranchShopManagerSkillLevelModel> GetSkill(std::string_view id);
    static SubbranchShopManagerSkillLevelModel GetSkill(const ShopManagerCfg& manager, const ShopManagerCfg_Lv& level);
    // He brings a store of that kind more diamonds.
    static bool IsMadeFor(std::string_view id, std::string_view storefrontCfgID);

private:
    static std::vector<ShopManagerDebrisCfg> GetDebrisPool(int pool, bool isAll);
};

} // namespace cafe

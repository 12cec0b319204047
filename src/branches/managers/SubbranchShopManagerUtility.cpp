/*
 * Answers questions about managers by joining two sources: the tables, which say who exists and
 * what his levels cost and bring, and the player's record, which says who is hired, at what level
 * and where he works. A goods id leads from a piece to its manager, and the manager's id leads on
 * to his record, level and place. The lookups here don't change the record, but User() hands it
 * out for others to change. The later functions build on the empty results of the earlier ones, so
 * a missing entry passes through as null, none or false.
 */
#include "branches/managers/SubbranchShopManagerUtility.h"

#include "branches/Subbranch.h"
#include "config/LanguageManager.h"
#include "config/tables/ShopManagerCfgs.h"
#include "config/tables/ShopManagerDebrisCfgs.h"
#include "core/DecimalMark.h"
#include "core/ExtendMethods.h"
#include "core/FindAt.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"

namespace cafe {

using ExtendMethods::ToLanguage;

float SubbranchShopManagerSkillLevelModel::GetSkillDiamondBenefitMultiple() const {
    // A share given by the table wins: 0.25 gives 1.25. At 0 the rank adds its part per level to
    // 2, so rank 2 at level 3 gives 2 + 0.3 * 3 = 2.9. A rank outside the array adds nothing and
    // leaves 2.
    if (m_BenefitMul != 0) {
        return 1 + m_BenefitMul;
    }
    constexpr float kByRank[] = {0.1F, 0.2F, 0.3F, 0.5F};
    const bool isRank = shopManagerRank >= 0 && std::cmp_less(shopManagerRank, std::size(kByRank));
    return 2 + (isRank ? kByRank[shopManagerRank] : 0) * static_cast<float>(SkillLevel);
}

std::string SubbranchShopManagerSkillLevelModel::GetSkillFormat2(bool isSuitable) const {
    // The key is put together from the kind of store and a 1 or 0: kind 3, suitable, is
    // UI_ManagerEffect_3_1_Format1. The share goes in as per cent, 0.25 as 25.
    return ToLanguage(Format("UI_ManagerEffect_{}_{}_Format1", skillBenefit, isSuitable ? 1 : 0),
                      ExtendMethods::ToDecimal(m_BenefitMul * 100, 2));
}

SubbranchShopManagerUserData& SubbranchShopManagerUtility::User() {
    return GameDataManager::Record<SubbranchShopManagerUserData>();
}

// ---- the tables

const ShopManagerCfg* SubbranchShopManagerUtility::GetShopManagerConfigByDebrisGoodsID(std::string_view goodsID) {
    const std::vector<ShopManagerCfg>& managers = GameDataManager::ShopManagerCfgs().DesList();
    // If two managers named the same goods, the first in the table would be taken.
    const auto manager = std::ranges::find(managers, goodsID, &ShopManagerCfg::UnlockGoodsID);
    return manager != managers.end() ? &*manager : nullptr;
}

const ShopManagerCfg_Lv* SubbranchShopManagerUtility::GetShopManagerConfigLevel(std::string_view id, int level) {
    const ShopManagerCfg* const manager = GameDataManager::ShopManagerCfgs().FindConfig(id);
    // Levels count from 1 and the list from 0, so level 3 is looked up at index 2.
    return manager != nullptr ? FindAt(manager->Lv, level - 1) : nullptr;
}

int SubbranchShopManagerUtility::GetRankByDebrisGoodsID(std::string_view goodsID) {
    const ShopManagerCfg* const manager = GetShopManagerConfigByDebrisGoodsID(goodsID);
    return manager != nullptr ? manager->Rank : -1;
}

std::vector<ShopManagerDebrisCfg> SubbranchShopManagerUtility::GetDebrisPool(int pool, bool isAll) {
    std::vector<ShopManagerDebrisCfg> found;
    // With isAll the condition isn't evaluated. The entries are copied, so a caller may thin out
    // its pool without touching the table.
    std::ranges::copy_if(
        GameDataManager::ShopManagerDebrisCfgs().DesList(), std::back_inserter(found),
        [&](const ShopManagerDebrisCfg& entry) { return entry.Pool == pool && (isAll || IsInReach(entry)); });
    return found;
}

bool SubbranchShopManagerUtility::IsInReach(const ShopManagerDebrisCfg& entry) {
    return ConditionHelper::IsMeetCondition(ConditionView(entry.CondType, entry.CondValue));
}

bool SubbranchShopManagerUtility::HasAllPieces(std::string_view goodsID) {
    const ShopManagerCfg* const manager = GetShopManagerConfigByDebrisGoodsID(goodsID);
    const auto* const hired = manager != nullptr ? User().GetShopManagerByID(manager->ID) : nullptr;
    // Somebody who isn't hired doesn't count as complete, however many pieces lie in the bag.
    if (hired == nullptr) {
        return false;
    }
    std::int64_t needed = 0;
    for (const ShopManagerCfg_Lv& level : manager->Lv) {
        // A level's count is what going up from it takes, so his present level is included and
        // those below are not. At level 2, with counts of 10, 20 and 40, he needs 20 + 40 = 60.
        if (level.Level >= hired->level) {
            needed += ExtendMethods::ToInt(level.RankupGoodsCount1);
        }
    }
    return GoodsBagUtility::GetGoods(goodsID).GetGoodsCount() >= needed;
}

// ---- who works where

const SubbranchPlacingShopManagerUserDataArgs* SubbranchShopManagerUtility::GetUsing(std::string_view id) {
    const auto placing = std::ranges::find(User().placing, id, &Placing::id);
    return placing != User().placing.end() ? &*placing : nullptr;
}

const SubbranchPlacingShopManagerUserDataArgs* SubbranchShopManagerUtility::GetUsing(int city, int floor) {
    const auto placing = std::ranges::find_if(User().placing, [&](const Placing& each) {
        // The record keeps the city by name while the caller has its number, so the number is
        // translated first.
        return each.floor == floor && each.city == Subbranch::CityName(city);
    });
    return placing != User().placing.end() ? &*placing : nullptr;
}

std::string SubbranchShopManagerUtility::GetFormat(const Placing* placing) {
    if (placing == nullptr) {
        return ToLanguage("当前无任职");
    }
    // The placing knows just city and floor; the kind of store comes from the floor's own record.
    // If either is missing the text is empty, which differs from the notice for a free manager.
    const auto* const floor = Subbranch::GetCityStorefrontUserData(Subbranch::CityOf(placing->city), placing->floor);
    const StorefrontCfg* const kind = floor != nullptr ? Subbranch::GetStorefonrtConfig(floor->id) : nullptr;
    return kind != nullptr ? ToLanguage(placing->city) + " " + ToLanguage(kind->NameID) : "";
}

// ---- skills

std::optional<SubbranchShopManagerSkillLevelModel> SubbranchShopManagerUtility::GetSkill(std::string_view id) {
    const SubbranchShopManagerUserDataArgs* const manager = User().GetShopManagerByID(id);
    const ShopManagerCfg_Lv* const level = manager != nullptr ? GetShopManagerConfigLevel(id, manager->level) : nullptr;
    // FindConfig() can't give null here: the level was found through the config of the same id.
    return level != nullptr ? std::optional(GetSkill(*GameDataManager::ShopManagerCfgs().FindConfig(id), *level))
                            : std::nullopt;
}

SubbranchShopManagerSkillLevelModel SubbranchShopManagerUtility::GetSkill(const ShopManagerCfg& manager,
                                                                          const ShopManagerCfg_Lv& level) {
    // The table holds thousandths: 250 becomes 0.25. A 0 stays 0 and makes
    // GetSkillDiamondBenefitMultiple() go by rank and level.
    return {level.SkillBenefitType, level.Level, manager.Rank, static_cast<float>(level.SkillBenefitValue) * 0.001F};
}

bool SubbranchShopManagerUtility::IsMadeFor(std::string_view id, std::string_view storefrontCfgID) {
    const StorefrontCfg* const kind = Subbranch::GetStorefonrtConfig(storefrontCfgID);
    const std::optional<SubbranchShopManagerSkillLevelModel> skill = GetSkill(id);
    // False too for an unknown store and for a manager who isn't hired, since GetSkill() has none
    // for him.
    return kind != nullptr && skill && skill->skillBenefit == kind->StoreType;
}

} // namespace cafe

/*
 * Works out what a manager's next level takes, compares it with what the player has, and books the
 * level. The constructor looks up the rows of the current and the next level once, so an object
 * describes the one step it was made for. IsReadyForLevel looks at the goods without the diamonds,
 * CanUseFilm adds the condition and today's films, and CheckAndTell checks the full price and says
 * what is in the way. SetClaimGoods raises the level, and OnClaim announces it.
 */
#include "branches/appointing/ShopManagerLevelUpPurchaseOperation.h"

#include "core/MEventCentre.h"
#include "goods/GoodsID.h"
#include "goods/conditions/ConditionHelper.h"
#include "services/analytics/MStatisticsHelper.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/UIManager.h"

namespace cafe {

using Managers = SubbranchShopManagerUtility;

ShopManagerLevelUpPurchaseOperation::ShopManagerLevelUpPurchaseOperation(std::string_view id) : id_(id) {
    if (const auto* const manager = Managers::User().GetShopManagerByID(id)) {
        // At level 7, now is the row for 7 and next the row for 8. The price stands in the row he
        // leaves, not in the one he reaches.
        now = Managers::GetShopManagerConfigLevel(id, manager->level);
        next = Managers::GetShopManagerConfigLevel(id, manager->level + 1);
    }
}

// ---- what it takes

std::vector<ICondition> ShopManagerLevelUpPurchaseOperation::GetPurchaseCondition() const {
    if (now == nullptr || now->LevelUpcondition.empty() || now->Value.empty()) {
        return {};
    }
    return {ICondition(now->LevelUpcondition, now->Value)};
}

std::vector<DefaultConsume> ShopManagerLevelUpPurchaseOperation::GetRankupGoods() const {
    if (now == nullptr) {
        return {};
    }
    return DefaultConsume::Parse({now->RankupGoodsID1, now->RankupGoodsCount1, now->RankupGoodsID2,
                                  now->RankupGoodsCount2, now->RankupGoodsID3, now->RankupGoodsCount3});
}

std::vector<DefaultConsume> ShopManagerLevelUpPurchaseOperation::GetPurchaseConsume() const {
    std::vector<DefaultConsume> costs = GetRankupGoods();
    // Diamonds go last, because CheckAndTell names the first missing item and pieces should come
    // before them.
    costs.emplace_back(GoodsID::ID_Diamond, GetDiamondPrice());
    return costs;
}

bool ShopManagerLevelUpPurchaseOperation::IsReadyForLevel() const {
    return HasNextLevel() && ConsumeHelper::CheckConsume(GetRankupGoods());
}

bool ShopManagerLevelUpPurchaseOperation::CanUseFilm() const {
    return IsReadyForLevel() && IsMeetCondition(GetPurchaseCondition(), false) && TodayADLevelUpRemainCount() > 0;
}

int ShopManagerLevelUpPurchaseOperation::TodayADLevelUpRemainCount() {
    // This counts the films left today, not those watched: it runs down and stops at 0.
    return GameDataManager::Record<DailyUserData>()._DailySubbranch.adLevelUpShopManagerDayCount;
}

void ShopManagerLevelUpPurchaseOperation::ReleaseADLevelUpShopManagerRemainCount() {
    auto& today = GameDataManager::Record<DailyUserData>();
    if (today._DailySubbranch.adLevelUpShopManagerDayCount > 0) {
        --today._DailySubbranch.adLevelUpShopManagerDayCount;
        today.SaveData();
    }
}

bool ShopManagerLevelUpPurchaseOperation::CheckAndTell() const {
    if (!HasNextLevel()) {
        UIManager::Refuse("已满级");
        return false;
    }
    // Passing true, unlike CanUseFilm, leaves the telling to IsMeetCondition, so no Refuse follows
    // here.
    if (!IsMeetCondition(GetPurchaseCondition(), true)) {
        return false;
    }
    std::vector<DefaultConsume> missing;
    if (!ConsumeHelper::CheckConsume(GetPurchaseConsume(), &missing)) {
        UIManager::Refuse(IsShopMgrDebris(missing.front().GetGoodsID()) ? "碎片不足" : "钻石不足");
        return false;
    }
    return true;
}

// ---- what it does

bool ShopManagerLevelUpPurchaseOperation::SetClaimGoods() {
    auto* const manager = Managers::User().GetShopManagerByID(id_);
    if (manager == nullptr || !HasNextLevel()) {
        return false;
    }
    // The record moves on while now and next stay as they were, so OnClaim can still report
    // next->Level as the level reached. The following level needs a new object.
    ++manager->level;
    Managers::User().SaveData();
    return true;
}

void ShopManagerLevelUpPurchaseOperation::OnClaim() {
    MEventCentre::Broadcast(MEventType::OnLvUpShopMgr);
    MStatisticsHelper::TD_Event("店长升级", id_, next->Level);
}

} // namespace cafe

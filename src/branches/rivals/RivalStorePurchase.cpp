/*
 * Decides whether a beaten rival's store can be bought, and carries out the purchase. The
 * condition slots of a table row are first reduced to those in use, and the price check, the
 * missing-floor hint and the purchase judge by that same reduced list. The purchase checks state,
 * diamonds, conditions and time in that order, and touches the record only once the diamonds are
 * taken.
 */
#include "branches/rivals/RivalStorePurchase.h"

#include "branches/SubbranchFactory.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "core/MEventCentre.h"
#include "core/events/BranchEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "goods/bag/BagGoodsOperation.h"
#include "ui/UIManager.h"

namespace cafe {

std::vector<ConditionView> RivalStorePurchase::ConditionsOf(const SubbranchCfg_EnemyCfgs& store) {
    std::vector<ConditionView> conditions{
        {store.CondType1, store.CondValue1}, {store.CondType2, store.CondValue2}, {store.CondType3, store.CondValue3}};
    // Unused slots are dropped and the order is kept: if only the first and third are set, two
    // entries remain. A store without conditions gives an empty list.
    std::erase_if(conditions, ConditionHelper::IsConditionNull);
    return conditions;
}

std::optional<RivalStorePurchase::Floor> RivalStorePurchase::MissingFloor(const SubbranchCfg_EnemyCfgs& store) {
    const std::vector<ConditionView> conditions = ConditionsOf(store);
    const ConditionView* const missing = ConditionHelper::GetNotMeetCondition(conditions);
    // The size is tested before the two values are read as city and floor: "2" and "5" become
    // Floor{2, 5}.
    if (missing == nullptr || missing->values.size() < 2 ||
        ConditionHelper::ParseType(missing->type) != ConditionTypeEnum::unlcokCityFloorLevel) {
        return std::nullopt;
    }
    return Floor{ExtendMethods::ToInt(missing->values[0]), ExtendMethods::ToInt(missing->values[1])};
}

bool RivalStorePurchase::IsPossible(const SubbranchCfg_EnemyCfgs& store) {
    return GoodsBagUtility::Diamond().GetGoodsCount() >= store.Price &&
           ConditionHelper::IsMeetCondition(ConditionsOf(store));
}

bool RivalStorePurchase::MPurchase(int city, int enemyStoreIndex) {
    const SubbranchCfg_EnemyCfgs* const config = Subbranch::GetEnemyStore(city, enemyStoreIndex);
    auto* const store = Subbranch::GetEnemyStoreUserData(city, enemyStoreIndex);
    // Only a store in NeedBuy gets past here, so a repeated call after the purchase finds Buy and
    // costs nothing.
    if (config == nullptr || store == nullptr || store->State != EnemyStoreState::NeedBuy) {
        return false;
    }
    const BagGoodsOperation diamonds = GoodsBagUtility::Diamond();
    if (diamonds.GetGoodsCount() < config->Price) {
        UIManager::Refuse("钻石不足");
        return false;
    }
    const std::vector<ConditionView> conditions = ConditionsOf(*config);
    if (const ConditionView* const missing = ConditionHelper::GetNotMeetCondition(conditions)) {
        UIManager::Refuse(ConditionHelper::ConvertToString(*missing));
        return false;
    }
    std::int64_t now = 0;
    // The time is fetched before paying: if it fails, the right side is not evaluated and no
    // diamonds go. If the payment fails, the record is still untouched.
    if (!SubbranchFactory::GetTimeOrTell(now) || !diamonds.ReleaseItem(config->Price)) {
        return false;
    }
    *store = {EnemyStoreState::Buy, config->PKID, true};
    // What the others have earned until now is kept; this one begins.
    SubbranchPlaceAwardUtility::UpdateAllEnemyStoreBenifet(now);
    // Listeners get the store's number counted from one, so index 0 is sent as 1.
    MEventCentre::Broadcast(MEventType::OnSubbranchBuyEnemyStore, OnSubbranchBuyEnemyStoreArgs{enemyStoreIndex + 1});
    return true;
}

} // namespace cafe

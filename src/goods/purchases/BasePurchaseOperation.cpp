/*
 * Runs a purchase from question to payment. Purchase asks for conditions and price, lets
 * SetClaimGoods do the thing, then pays, plays the sound and calls OnClaim. PurchaseWithFilm skips
 * the questions and lowers some costs to what the bag holds. The two static checks serve
 * IsPossible and can tell the player what is missing.
 */
#include "goods/purchases/BasePurchaseOperation.h"

#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/conditions/ConditionHelper.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

// Soft, for it is heard all day, and beneath the jingle that some of them have.
constexpr std::string_view kSound = "SoundEffect_Purchase";

} // namespace

bool BasePurchaseOperation::Purchase() {
    if (!IsMeetConditions()) {
        return false;
    }
    // Fetched once and before the claim, so that the list checked is the list paid, even if the
    // claim changes what GetPurchaseConsume would answer.
    const std::vector<DefaultConsume> goods = GetPurchaseConsume();
    if (!ConsumeHelper::CheckConsume(goods)) {
        LLog::e("物品", "无法支付物品消耗");
        return false;
    }
    if (!SetClaimGoods()) {
        return false;
    }
    if (!ConsumeHelper::PayConsomes(goods)) {
        LLog::e("", "已经确认可以支付代价，但是实际支付时无法完成操作");
    }
    MAudioManager::Instance().PlaySound(kSound);
    OnClaim();
    return true;
}

// What he has earned beyond the price while the film ran stays his.
bool BasePurchaseOperation::PurchaseWithFilm() {
    std::vector<DefaultConsume> goods = GetPurchaseConsume();
    if (!SetClaimGoods()) {
        return false;
    }
    constexpr std::string_view kMadeUp[] = {GoodsID::ID_GOLD, GoodsID::ID_EXP, GoodsID::ID_Diamond};
    for (DefaultConsume& cost : goods) {
        if (std::ranges::find(kMadeUp, cost.GetGoodsID()) != std::end(kMadeUp)) {
            const std::int64_t held = GoodsBagUtility::GetGoods(cost.GetGoodsID()).GetGoodsCount();
            // Of a price of 500 with 120 in the bag, 120 are paid; with 800 in the bag, 500. Costs
            // with other IDs are asked in full.
            cost = {cost.GetGoodsID(), std::min(cost.Count(), held)};
        }
    }
    ConsumeHelper::PayConsomes(goods);
    MAudioManager::Instance().PlaySound(kSound);
    OnClaim();
    return true;
}

bool BasePurchaseOperation::IsPossible(bool tell) const {
    // The order decides what the player is told first: the price is looked at only when the
    // conditions hold, and the subclass's own conditions come last.
    return IsMeetCondition(GetPurchaseCondition(), tell) && IsMeetConsume(GetPurchaseConsume(), tell) &&
           IsMeetExtractConditions(tell);
}

bool BasePurchaseOperation::IsMeetCondition(const std::vector<ICondition>& conditions, bool showMessage) {
    const ICondition* const missing = ConditionHelper::GetNotMeetCondition(conditions);
    if (missing != nullptr && showMessage) {
        UIManager::Refuse(ConditionHelper::ConvertToString(*missing));
    }
    return missing == nullptr;
}

bool BasePurchaseOperation::IsMeetConsume(const std::vector<DefaultConsume>& consumes, bool showMessage) {
    for (const DefaultConsume& consume : consumes) {
        if (consume.GetGoodsID().empty()) {
            LLog::e("", "购买时,发生配置消耗条件ID为空");
        }
    }
    std::vector<DefaultConsume> notMeet;
    if (ConsumeHelper::CheckConsume(consumes, &notMeet)) {
        return true;
    }
    if (showMessage) {
        // Only the first missing entry is named. CheckConsume has just failed, and it lists each
        // entry that fails, so front exists.
        UIManager::Refuse(ConsumeHelper::ConvertToString({notMeet.front()}));
    }
    return false;
}

} // namespace cafe

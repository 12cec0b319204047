/*
 * Reads and changes the player's counts in the bag's record. Add and ReleaseItem both end in Set,
 * which works out the new count, refuses it or stores it, and then tells the player, the listeners
 * and the save file, in that order. The number of members is also kept as a copy in the
 * preferences, which InBagItemUserDataArgs::SetCount writes along with the bag.
 */
#include "goods/bag/BagGoodsOperation.h"

#include "config/LanguageManager.h"
#include "config/tables/InBagItemCfgs.h"
#include "core/KeyValueTools.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "goods/bag/InBagItemUserData.h"
#include "goods/use/UseGoodsOperation.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/UIManager.h"

#include <limits>

namespace cafe {

AT_MOMENT(TearDown, &GoodsBagUtility::Clear);

std::int64_t BagGoodsOperation::GetGoodsCount() const {
    const std::int64_t count = GameDataManager::Record<InBagItemUserData>().GetItemContByID(m_GoodsID);
    if (m_GoodsID != GoodsID::ID_VIP) {
        return count;
    }
    return std::max(count, ExtendMethods::ToLong(KeyValueTools::GetString(GoodsID::ID_VIP, "0")));
}

std::int64_t BagGoodsOperation::GetMaxCount() const {
    const InBagItemCfg* const config = GameDataManager::InBagItemCfgs().FindConfig(m_GoodsID);
    // A limit below 1 in the table means that there is none.
    return config != nullptr && config->maxnumber() >= 1 ? config->maxnumber()
                                                         : std::numeric_limits<std::int64_t>::max();
}

bool BagGoodsOperation::Set(std::int64_t value, MathOperator op) const {
    InBagItemUserData& bag = GameDataManager::Record<InBagItemUserData>();
    if (!InBagItemUserData::CheckID(m_GoodsID)) {
        return false;
    }
    InBagItemUserDataArgs* item = bag.Items.Find(m_GoodsID);
    // Goods that have no place in the bag yet count as 0, and the first gain makes the place.
    const std::int64_t prev = item != nullptr ? item->Count : 0;
    const std::int64_t current = MathTools::Calculate(prev, value, op);
    // With a limit of 100 and 150 in the bag, spending 10 passes with 140, but adding 10 is
    // refused. From 95, adding 10 is refused whole and not cut down to 100.
    const bool isTooMany = current > GetMaxCount() && current > prev; // an older table may have allowed more
    if (current < 0 || isTooMany || current == prev) {
        return false;
    }
    if (item != nullptr) {
        item->SetCount(current);
    } else if (!bag.AddNewItem(m_GoodsID, current)) {
        return false; // the bag is full
    }
    ShowMessageIfNeed(prev, current);
    // Listeners find the new count in the bag already. Saving comes after them, so what they
    // change there in turn is in the save too.
    MEventCentre::Broadcast(MEventType::OnBagGoodsItemCountChanged,
                            OnBagGoodsItemCountChangedArgs{m_GoodsID, prev, current, isEarned});
    if (saveData) {
        bag.SaveData();
    }
    return true;
}

bool BagGoodsOperation::UseItem(std::int64_t count) const {
    return InBagItemUserData::CheckID(m_GoodsID) && UseConsumeGoodsItemOperation(m_GoodsID, count).Use();
}

void BagGoodsOperation::ShowMessageIfNeed(std::int64_t prev, std::int64_t current) const {
    if (showMessage) {
        const char* const sign = current > prev ? "+" : "-";
        UIManager::ShowMessageCenter(
            Format("{} {}{}", DefaultGoods(m_GoodsID, 1).GetGoodsName(), sign, std::abs(current - prev)));
    }
}

void GoodsBagUtility::Clear() {
    // A new bag takes over this copy if it is larger than its own count, so members left here
    // would pass into the next game.
    KeyValueTools::SetString(GoodsID::ID_VIP, "0");
}

} // namespace cafe

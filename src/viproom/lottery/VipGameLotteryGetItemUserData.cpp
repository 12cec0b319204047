/*
 * Counts what the lottery wheel has given of each goods: a daily number that lapses at
 * `ResetTime`, and a total that runs on. No timer ends the day. GetAlreadyNum closes it when it is
 * next asked, and AddAlreadyNum goes through that same step before it adds. The prizes still owed
 * are saved in the same record.
 */
#include "viproom/lottery/VipGameLotteryGetItemUserData.h"

#include "config/tables/InBagItemCfgs.h"
#include "core/Saturating.h"
#include "goods/GoodsID.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"
#include "viproom/DayStamp.h"

namespace cafe {

SAVE_RECORD(VipGameLotteryGetItemUserData);

LotteryGetItem* VipGameLotteryGetItemUserData::Find(std::string_view goodsID) {
    const auto found = std::ranges::find(data, goodsID, &LotteryGetItem::GoodsID);
    return found != data.end() ? &*found : nullptr;
}

int VipGameLotteryGetItemUserData::GetAlreadyNum(std::string_view goodsID) {
    LotteryGetItem* const item = Find(goodsID);
    if (item == nullptr) {
        return 0;
    }
    // The day is closed on reading, so even this question may write the save. A goods without an
    // entry gets none here.
    if (IsDayOver(item->ResetTime)) {
        item->AlreadyGet = 0;
        item->ResetTime = TimeHelper::GetServerTime_Next24();
        SaveData();
    }
    return item->AlreadyGet;
}

std::int64_t VipGameLotteryGetItemUserData::GetTotalNum(std::string_view goodsID) const {
    const auto found = std::ranges::find(data, goodsID, &LotteryGetItem::GoodsID);
    return found != data.end() ? found->GetCount : 0;
}

void VipGameLotteryGetItemUserData::AddAlreadyNum(const std::string& goodsID, std::int64_t value) {
    GetAlreadyNum(goodsID); // what was won yesterday doesn't count
    LotteryGetItem* item = Find(goodsID);
    if (item == nullptr) {
        // The pointer leads into `data`, so it holds only until another entry is added.
        item = &data.emplace_back(LotteryGetItem{goodsID, 0, 0, TimeHelper::GetServerTime_Next24()});
    }
    constexpr std::int64_t kMost = std::numeric_limits<int>::max();
    // Cut twice: the value first, so that the sum can't overflow 64 bits, then the sum, so that it
    // fits an int. With 2,147,483,000 held, 1,000 more gives 2,147,483,647.
    item->AlreadyGet = static_cast<int>(std::min(kMost, item->AlreadyGet + std::min(kMost, std::abs(value))));
    item->GetCount = Plus(item->GetCount, std::abs(value));
    SaveData();
}

void VipGameLotteryGetItemUserData::ResetNum() {
    for (LotteryGetItem& item : data) {
        item.AlreadyGet = 0;
    }
    SaveData();
}

void VipGameLotteryGetItemUserData::Dev_ResetGetTime() {
    constexpr std::int64_t kMoreThanADay = 86'410;
    for (LotteryGetItem& item : data) {
        // A day has 86,400 seconds, so an end less than a day ahead now lies in the past. Ends
        // that have passed already stay as they are.
        item.ResetTime -= item.ResetTime > TimeHelper::GetServerTime_Now() ? kMoreThanADay : 0;
    }
    SaveData();
}

void VipGameLotteryGetItemUserData::Dev_ClearGetTotalCount() {
    for (LotteryGetItem& item : data) {
        // Entries whose day is over keep their total.
        item.GetCount = item.ResetTime > TimeHelper::GetServerTime_Now() ? 0 : item.GetCount;
    }
    SaveData();
}

bool VipGameLotteryGetItemUserData::IsPlausible() const {
    return std::ranges::none_of(owed, [](const LotteryOwed& prize) { return prize.Count < 0; });
}

void VipGameLotteryGetItemUserData::FitToTables(TableFit& fit) {
    fit.SetAsideUnknown(&VipGameLotteryGetItemUserData::owed, GameDataManager::InBagItemCfgs());
}

} // namespace cafe

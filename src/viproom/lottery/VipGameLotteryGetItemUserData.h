#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

// What the wheel has brought of one goods.
struct LotteryGetItem {
    std::string GoodsID;
    int AlreadyGet = 0; // since `ResetTime` was set
    std::int64_t GetCount = 0;
    std::int64_t ResetTime = 0; // in unix seconds: then the day begins anew

    RECORD(LotteryGetItem, GoodsID, AlreadyGet, GetCount, ResetTime)
};

// A prize that a turn of the wheel has brought, and that isn't in the bag yet.
struct LotteryOwed {
    std::string ID;
    std::int64_t Count = 0;

    RECORD(LotteryOwed, ID, Count)
};

// What the lottery wheel has given, since some prizes are limited to so many a day.
struct VipGameLotteryGetItemUserData final : BaseUserData<VipGameLotteryGetItemUserData> {
    int GetAlreadyNum(std::string_view goodsID); // today
    std::int64_t GetTotalNum(std::string_view goodsID) const;
    void AddAlreadyNum(const std::string& goodsID, std::int64_t value);

    // ---- for developers: today's limits begin anew, at once or as if a day had passed; what was won in all is
    // forgotten
    void ResetNum();
    void Dev_ResetGetTime();
    void Dev_ClearGetTotalCount();

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    std::vector<LotteryGetItem> data;
    // A wheel that is cut short is settled at the next start. In the order in which the turns come.
    std::vector<LotteryOwed> owed;

    RECORD(VipGameLotteryGetItemUserData, data, owed)

private:
    LotteryGetItem* Find(std::string_view goodsID);
};

} // namespace cafe

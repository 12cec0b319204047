#pragma once

#include "startup/saves/BaseUserData.h"
#include "viproom/games/VipGameInfoModel.h"

namespace cafe {

// The rankings of all VIP games. Each day brings new rivals.
struct VipGameRankUserData final : BaseUserData<VipGameRankUserData> {
    // Those of the games that are switched on, in the order of their table. Makes them anew when the day is over.
    std::vector<VipGameInfoModel*> GetRankDatas();
    void RefreshData();
    void DevResetData(); // the next look makes new ones

    void UpdateUserGameScore(std::string_view gameID, int score);
    int GetGameMaxScoreByID(std::string_view id);       // today; 0 where there is no ranking
    int GetUserVipGameRanking(std::string_view gameID); // 2 where there is none

    std::vector<VipGameInfoModel> dataList;

    RECORD(VipGameRankUserData, dataList)

private:
    VipGameInfoModel* Find(std::string_view gameID);
};

} // namespace cafe

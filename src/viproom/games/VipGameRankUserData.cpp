/*
 * Stores the ranking tables of all games and renews them when the day is over. Lookups by ID go
 * through Find and so through GetRankDatas, which means that even a plain query may rebuild and
 * save the tables, or broadcast a rank while sorting.
 */
#include "viproom/games/VipGameRankUserData.h"

#include "config/tables/VipGameCfgs.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"
#include "viproom/DayStamp.h"
#include "viproom/games/VipGames.h"

namespace cafe {

SAVE_RECORD(VipGameRankUserData);

void VipGameRankUserData::RefreshData() {
    dataList.clear();
    // Games that are off get a table too, so one that is switched on during the day has its
    // ranking ready.
    for (const VipGameCfg& cfg : GameDataManager::VipGameCfgs().DesList()) {
        dataList.push_back(VipGameInfoModel::CreateNew(cfg));
    }
    SaveData();
}

void VipGameRankUserData::DevResetData() {
    dataList.clear();
    SaveData();
}

std::vector<VipGameInfoModel*> VipGameRankUserData::GetRankDatas() {
    // The first table speaks for all, since RefreshData makes them together.
    if (dataList.empty() || IsDayOver(dataList.front().NextRefreshTime)) {
        RefreshData();
    }
    std::vector<VipGameInfoModel*> tables;
    for (VipGameInfoModel& table : dataList) {
        const VipGameCfg* const cfg = GameDataManager::VipGameCfgs().FindConfig(table.ID);
        if (cfg != nullptr && VipGames::IsOn(*cfg)) {
            table.Sort();
            // Points into dataList, so the result must not be kept past the next refresh or reset.
            tables.push_back(&table);
        }
    }
    return tables;
}

VipGameInfoModel* VipGameRankUserData::Find(std::string_view gameID) {
    for (VipGameInfoModel* const table : GetRankDatas()) {
        if (table->ID == gameID) {
            return table;
        }
    }
    return nullptr;
}

void VipGameRankUserData::UpdateUserGameScore(std::string_view gameID, int score) {
    // A game that is off or unknown has no table here, and its score is dropped.
    if (VipGameInfoModel* const table = Find(gameID)) {
        table->UpdateScore(score);
        SaveData();
    }
}

int VipGameRankUserData::GetGameMaxScoreByID(std::string_view id) {
    const VipGameInfoModel* const table = Find(id);
    return table != nullptr ? table->PlayerMaxScore : 0;
}

int VipGameRankUserData::GetUserVipGameRanking(std::string_view gameID) {
    // Without a table or a row of his own the player counts as second, so he isn't taken for the
    // leader.
    constexpr int kUnknown = 2;
    const VipGameInfoModel* const table = Find(gameID);
    const VipGameInfoItem* const self = table != nullptr ? table->Self() : nullptr;
    return self != nullptr ? self->Rank : kUnknown;
}

} // namespace cafe

#pragma once

#include "goods/Goods.h"
#include "moba/match/MOBALadderPersonModel.h"
#include "startup/saves/BaseUserData.h"

class NewMOBARuneLevelUpCfg;

namespace cafe {

// What a season brings from a rank on, settled when the player first sees it.
struct NewMOBARankAward {
    struct Goods {
        std::string _goodsID;
        std::string _goodsCount;

        RECORD(Goods, _goodsID, _goodsCount)
    };

    std::string ID; // of the NewMOBASeasonBonusCfg
    std::vector<Goods> goods;

    RECORD(NewMOBARankAward, ID, goods)
};

// The player's place on the ladder, and his team's four strengths.
struct MOBAUserData final : BaseUserData<MOBAUserData> {
    static constexpr int kNoRank = MOBALadderPersonModel::kNoRank;

    // ---- strengths, from level 1
    int GetLevel(MOBARuneEnum type) const;
    bool HasLevelBy(MOBARuneEnum type, int plus) const; // is there such a level above the present one?
    void AddLevel(MOBARuneEnum type, int plus);         // saves; beyond the last level nothing happens
    // What leads from this level to the next; null when there is no such level.
    static const NewMOBARuneLevelUpCfg* FindConfigByType(MOBARuneEnum type, int level);
    Callback<MOBARuneEnum> onUpdateRuneLevel; // while the ladder's pop is open

    const NewMOBARankAward* GetAwardGoodsById(std::string_view id) const;

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    bool isRanking = false; // since the first match of this season
    int ranking = kNoRank;
    int bestRanking = kNoRank; // of all seasons
    int operation = 1, support = 1, consciousness = 1, coordination = 1;
    std::int64_t ladderOfflineTimestamp = 0; // when the player last left the game with a rank; 0: never
    std::vector<MOBAUserData_SimulateEnemyArgs> top10;
    std::int64_t seasonEndTime = 0;      // unix seconds; 0 before the first season
    std::int64_t seasonEndBeforeCut = 0; // a later one, which counts when the clock was only behind
    int ladderSeasonState = 0;           // of the last season: 0 settled, 1 its bonus waits, 2 and was offered
    int lastLadderRankingResult = kNoRank;
    std::vector<NewMOBARankAward> fixedRankAward;
    bool isMatchUntold = false; // missions hear of a match when the player is back from it

    RECORD(MOBAUserData, isRanking, ranking, bestRanking, operation, support, consciousness, coordination,
           ladderOfflineTimestamp, top10, seasonEndTime, seasonEndBeforeCut, ladderSeasonState, lastLadderRankingResult,
           fixedRankAward, isMatchUntold)

private:
    int* LevelOf(MOBARuneEnum type);
};

} // namespace cafe

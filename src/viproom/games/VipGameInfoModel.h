#pragma once

#include "core/Common.h"

class VipGameCfg;

namespace cafe {

// A row of a ranking.
struct VipGameInfoItem {
    std::string UserName; // a rival's is the id of a text
    int Rank = 0;         // from 1
    int Score = 0;
    int isSelf = 0; // 1: the player

    RECORD(VipGameInfoItem, UserName, Rank, Score, isSelf)
};

// Who is best at one game today: five rivals, and the player with his best score.
struct VipGameInfoModel {
    std::string ID; // of the game
    std::string Name;
    std::vector<VipGameInfoItem> list; // the best first
    std::int64_t NextRefreshTime = 0;  // in unix seconds: new rivals come
    int PlayerMaxScore = 0;            // today
    bool isSendRankingTop = false;     // everybody has heard that the player leads

    static VipGameInfoModel CreateNew(const VipGameCfg& cfg);
    void UpdateScore(int score);
    // Ranks all by score; of a tie the player is ahead. Tells who counts how far he got.
    void Sort();
    const VipGameInfoItem* Self() const;

    // What a rival scores, from 0: so many steps of the game's score, between the two ends of his block.
    static int GetMaxMinScore(const VipGameCfg& cfg, int index);

    RECORD(VipGameInfoModel, ID, Name, list, NextRefreshTime, PlayerMaxScore, isSendRankingTop)
};

} // namespace cafe

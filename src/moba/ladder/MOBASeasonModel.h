#pragma once

#include "core/Common.h"
#include "goods/Goods.h"

#include <map>

class NewMOBASeasonBonusCfg;
class NewMOBASeasonBonusCfg_ItemList;

namespace cafe {

// What a season brings from a rank on, and whether the player got so far.
struct MOBASeasonBonusRectModel {
    std::int64_t enterRank = 0;
    std::vector<DefaultGoods> goodsInRank;
    bool canClaim = false;
};

// The bonus of a season. Its goods are settled when they are first shown, and stay the same until they are claimed.
class MOBASeasonModel final {
public:
    // For that rank; the best ranks first.
    std::vector<MOBASeasonBonusRectModel> GetSeasonBonusState(int arriveRank);
    // For the rank at the end of the last season.
    const std::vector<MOBASeasonBonusRectModel>& GetSeasonBonusStateByLastRank();
    int GetBonusCountLastRank(); // how many of those the player reached

    std::vector<DefaultGoods> GetGoods(const NewMOBASeasonBonusCfg& tier);

private:
    bool IsNeeded(const NewMOBASeasonBonusCfg_ItemList& item);

    std::vector<MOBASeasonBonusRectModel> m_BonusStateCache;
    int m_BonsRankCache = -1;
    // How many of a goods the decorations still take that it is given for, after what the bonus already brings.
    std::map<std::string, std::int64_t, std::less<>> needDic_;
};

} // namespace cafe

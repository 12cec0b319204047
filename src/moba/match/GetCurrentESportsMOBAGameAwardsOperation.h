#pragma once

#include "esports/series/ESportsMatchUserData.h"
#include "goods/Goods.h"

class ESportsMatchCfg_Matches;

namespace cafe {

// The awards of the match that was just won, and what else the win changes: the series goes on, or is over.
class GetCurrentESportsMOBAGameAwardsOperation {
public:
    GetCurrentESportsMOBAGameAwardsOperation();

    // A step's own awards are for who wins it for the first time. Afterwards, and for practice, there is a draw.
    const std::vector<DefaultAward>& GetCurrentAward() const { return awards_; }
    // It brings the series' trophy.
    bool IsLastMatch() const;

    bool ClaimAwards(); // once

private:
    std::vector<DefaultAward> ChooseAwards() const;
    bool IfAllComplete() const;

    const ESportsMatchCfg_Matches* m_CurrentMOBAGame; // null: nobody plays one
    ESportsMatchDataGroup m_Data;
    std::vector<DefaultAward> awards_;
};

} // namespace cafe

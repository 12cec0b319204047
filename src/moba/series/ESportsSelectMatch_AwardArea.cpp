/*
 * Picks the goods to show for a series from how the team stands to it. A won series shows the
 * practice preview, the one being played shows the awards of its current match, and others show a
 * collection from all their matches.
 */
#include "moba/series/ESportsSelectMatch_AwardArea.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchSteps.h"
#include "goods/GoodsID.h"

namespace cafe {

COMPONENT(ESportsSelectMatch_AwardArea);

namespace {

// Each once. Coins and members come with every match.
std::vector<DefaultGoods> AllAwardsOf(const ESportsMatchCfg& series) {
    std::vector<DefaultGoods> goods;
    for (int order = 1; order <= ESportsMatchSteps::MatchesCount(series); ++order) {
        // FindMatch is dereferenced at once, so the config needs a match for each order from 1 to
        // MatchesCount.
        for (const DefaultAward& award : ESportsMatchSteps::GetAwards(*ESportsMatchSteps::FindMatch(series, order))) {
            const std::string& id = award.GetGoodsID();
            if (id != GoodsID::ID_GOLD && id != GoodsID::ID_VIP &&
                std::ranges::find(goods, id, &DefaultGoods::GetGoodsID) == goods.end()) {
                // The amount is 1 whatever the matches give: 3 of A in the first, then 2 of A and
                // 1 of B in the second, make A 1 and B 1.
                goods.emplace_back(id, 1);
            }
        }
    }
    return goods;
}

} // namespace

void ESportsSelectMatch_AwardArea::SetData(const ESportsMatchDataGroup& series) {
    _AwardsItems->SetGoods(Goods(series));
}

std::vector<DefaultGoods> ESportsSelectMatch_AwardArea::Goods(const ESportsMatchDataGroup& series) {
    if (series.userData->FindHistory(series.readID) != nullptr) {
        return ESportsMatchSteps::GetPracticePreview(*series.config);
    }
    if (series.userData->GetExcutingMatcheID() != series.readID) {
        return AllAwardsOf(*series.config);
    }
    const auto* const step = ESportsMatchSteps::FindMatch(*series.config, series.userData->GetOrderTimes());
    return step != nullptr ? ESportsMatchSteps::GetAwards(*step) : std::vector<DefaultGoods>();
}

} // namespace cafe

/*
 * Works out what a season pays from each rank on, and whether a given rank has got that far. The
 * goods of a tier are chosen once and kept in the player's record, so the preview, the claim
 * pop-up and the payment agree. Tiers share one count of what the player still lacks, which is why
 * the order of choosing matters. The rows for the last season are cached.
 */
#include "moba/ladder/MOBASeasonModel.h"

#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/NewMOBASeasonBonusCfgs.h"
#include "core/ExtendLists.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "moba/ladder/MOBAUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

std::vector<MOBASeasonBonusRectModel> MOBASeasonModel::GetSeasonBonusState(int arriveRank) {
    auto& ladder = GameDataManager::Record<MOBAUserData>();
    // GetGoods adds an entry for each tier it chooses anew, so a longer list afterwards means that
    // there is something to save.
    const std::size_t settled = ladder.fixedRankAward.size();
    std::vector<const NewMOBASeasonBonusCfg*> tiers = GameDataManager::NewMOBASeasonBonusCfgs().GetListCopy();
    ExtendMethods::OrderBy(tiers, [](const NewMOBASeasonBonusCfg* tier) { return tier->enterrank(); });
    std::vector<MOBASeasonBonusRectModel> rows;
    // The last ranks choose first, since their goods are paid to everybody.
    for (const NewMOBASeasonBonusCfg* const tier : tiers | std::views::reverse) {
        // Smaller ranks are better: rank 30 can claim the tiers of 50 and 100 but not that of 10.
        rows.push_back({tier->enterrank(), GetGoods(*tier), tier->enterrank() >= arriveRank});
    }
    if (ladder.fixedRankAward.size() != settled) {
        ladder.SaveData();
    }
    std::ranges::reverse(rows);
    return rows;
}

const std::vector<MOBASeasonBonusRectModel>& MOBASeasonModel::GetSeasonBonusStateByLastRank() {
    const int lastRank = GameDataManager::Record<MOBAUserData>().lastLadderRankingResult;
    if (m_BonsRankCache != lastRank) {
        m_BonusStateCache = GetSeasonBonusState(lastRank);
        m_BonsRankCache = lastRank;
    }
    return m_BonusStateCache;
}

int MOBASeasonModel::GetBonusCountLastRank() {
    return static_cast<int>(
        std::ranges::count(GetSeasonBonusStateByLastRank(), true, &MOBASeasonBonusRectModel::canClaim));
}

// ---- the goods

std::vector<DefaultGoods> MOBASeasonModel::GetGoods(const NewMOBASeasonBonusCfg& tier) {
    auto& ladder = GameDataManager::Record<MOBAUserData>();
    std::vector<DefaultGoods> goods;
    // A settled tier is not chosen again, even if the bag has changed since.
    if (const NewMOBARankAward* const settled = ladder.GetAwardGoodsById(tier.id())) {
        for (const auto& each : settled->goods) {
            goods.emplace_back(each._goodsID, each._goodsCount);
        }
        return goods;
    }
    NewMOBARankAward award{tier.id(), {}};
    const int last = ExtendMethods::ToInt(tier.showcount()); // counted from 0
    for (const NewMOBASeasonBonusCfg_ItemList& item : tier.itemlist()) {
        // A showcount of 2 lets three goods in. The count is tested before IsNeeded, because that
        // call uses up what is lacking and a full tier must not do so.
        if (ExtendMethods::CountOf(goods) > last || (item.halldecfind_size() > 0 && !IsNeeded(item))) {
            continue;
        }
        const DefaultGoods& added = goods.emplace_back(item.goodsid(), ExtendMethods::ToLong(item.value()));
        award.goods.push_back({added.GetGoodsID(), added.GetGoodsCount()});
    }
    // Kept even when no goods were chosen, so that the tier counts as settled.
    ladder.fixedRankAward.push_back(std::move(award));
    return goods;
}

// Some goods are only for those who still lack them for certain decorations. Takes them from what is lacking.
bool MOBASeasonModel::IsNeeded(const NewMOBASeasonBonusCfg_ItemList& item) {
    std::int64_t price = 0;
    for (const std::string& id : item.halldecfind()) {
        const HallDecStateEnum state = HallDecorationUserData::CheckState(id);
        // Only decorations that are still to be found or bought add to the price.
        if (state != HallDecStateEnum::Unfind && state != HallDecStateEnum::NeedBuy) {
            continue;
        }
        for (const CfgAwards& cost : GameDataManager::HallDecoratCfgs().FindConfig(id)->buyconsumes()) {
            price += cost.goodsid() == item.goodsid() ? cost.goodscount() : 0;
        }
    }
    if (price == 0) {
        return false; // another line may give the same goods for others
    }
    const std::int64_t lacking = price - GoodsBagUtility::GetGoods(item.goodsid()).GetGoodsCount();
    // The first call for a goods sets the open amount, and later ones go on from there, across
    // tiers too. With a price of 100 and 40 in the bag, 60 are open; a line of 50 leaves 10, the
    // next one leaves -40, and a third is refused.
    std::int64_t& open = needDic_.try_emplace(item.goodsid(), lacking).first->second;
    // What is lacking is worked out afresh each time, so a bag filled in the meantime ends the
    // need even if some is still open.
    if (lacking < 1 || open < 1) {
        return false;
    }
    open -= ExtendMethods::ToLong(item.value());
    return true;
}

} // namespace cafe

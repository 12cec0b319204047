/*
 * Shows the season's bonus in pop-ups and pays it out. A ladderSeasonState other than 0 means that
 * a finished season still waits for its payment. The button of the claim pop-up and Settle both
 * end in Claim, which pays each row the last rank has reached, and MOnCompleteClaim then resets
 * the state so that the other way finds nothing to pay.
 */
#include "moba/ladder/MOBASeasonController.h"

#include "core/Saturating.h"
#include "goods/AwardHelper.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/ladder/StackPop_MOBASeasonBonus.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

StackPop_MOBASeasonBonus* MOBASeasonController::OpenLadderSeasonBonusPop() {
    auto* const pop =
        StackPopManager::Instance().Open<StackPop_MOBASeasonBonus>(StackPopEnum::StackPop_MOBASeasonBonus);
    if (pop != nullptr) {
        pop->SetView(model.GetSeasonBonusState(GameDataManager::Record<MOBAUserData>().ranking));
        // This is a mere preview of the running season, so the button is off and does nothing.
        pop->SetButton("UI_MOBASeasonResult_CanNotClaim", false, {});
    }
    return pop;
}

StackPop_MOBASeasonBonusClaim* MOBASeasonController::OpenLadderSeasonClaimBonusPop() {
    // A reference into the model's cache: once MOnCompleteClaim has reset the model, it must not
    // be used.
    const std::vector<MOBASeasonBonusRectModel>& rows = model.GetSeasonBonusStateByLastRank();
    // This also holds when there are no rows at all.
    if (std::ranges::all_of(rows, [](const auto& row) { return row.goodsInRank.empty(); })) {
        MOnCompleteClaim();
        return nullptr;
    }
    auto* const pop =
        StackPopManager::Instance().Open<StackPop_MOBASeasonBonusClaim>(StackPopEnum::StackPop_MOBASeasonBonusClaim);
    if (pop != nullptr) {
        const bool canClaim = model.GetBonusCountLastRank() > 0;
        pop->SetView(rows);
        pop->SetButton(canClaim ? "UI_MOBASeasonResult_CanClaim" : "UI_MOBASeasonResult_CanNotClaim", canClaim,
                       {this, [this, pop = Ref(pop)] {
                            Claim();
                            pop->Close();
                        }});
    }
    return pop;
}

void MOBASeasonController::Settle() {
    if (GameDataManager::Record<MOBAUserData>().ladderSeasonState != 0 && model.GetBonusCountLastRank() > 0) {
        Claim();
    }
}

// What is paid and that it is paid are saved in the same frame.
void MOBASeasonController::Claim() {
    if (GameDataManager::Record<MOBAUserData>().ladderSeasonState == 0) {
        return;
    }
    std::vector<DefaultGoods> awards; // each goods once, since the player reads them all in one message
    // Five of a goods in one row and ten in another become a single entry of 15.
    const auto add = [&awards](const DefaultGoods& goods) {
        const auto same = std::ranges::find(awards, goods.GetGoodsID(), &DefaultGoods::GetGoodsID);
        if (same == awards.end()) {
            awards.push_back(goods);
        } else {
            *same = {goods.GetGoodsID(), Plus(same->Count(), goods.Count())};
        }
    };
    for (const MOBASeasonBonusRectModel& row : model.GetSeasonBonusStateByLastRank()) {
        // Every row reached is paid, not just the best: rank 8 gets the goods of both rank 10 and
        // rank 50.
        if (row.canClaim) {
            std::ranges::for_each(row.goodsInRank, add);
        }
    }
    AwardHelper::AddAndShowGetItem(awards);
    MOnCompleteClaim();
}

void MOBASeasonController::MOnCompleteClaim() {
    auto& ladder = GameDataManager::Record<MOBAUserData>();
    ladder.ladderSeasonState = 0;
    ladder.fixedRankAward.clear();
    ladder.SaveData();
    // The cache goes by rank alone. If the next season ended on the same rank, the old rows would
    // come back without this reset.
    model = {};
}

} // namespace cafe

/*
 * Keeps the counts of one play and works out when progress earns another turn of the wheel.
 * ResetBeforeGameStart sets the starting values, then hits, coins and OnProgress raise them;
 * changes go through the properties, so listeners such as the score panel follow without being
 * called from here.
 */
#include "viproom/games/SubMiniGameModel.h"

#include "config/tables/VipGameCfgs.h"
#include "core/MathTools.h"
#include "startup/GameDataManager.h"
#include "viproom/games/MiniGameController.h"

#include <algorithm>

namespace cafe {

const VipGameCfg* SubMiniGameModel::Cfg() const {
    return GameDataManager::VipGameCfgs().FindConfig(gameID_);
}

float SubMiniGameModel::Param(int index, float usual) const {
    const VipGameCfg* const cfg = Cfg();
    // A short parameter list is no error: an index past its end gives the usual value.
    return cfg != nullptr && index < cfg->gameparams_size() ? ExtendMethods::ToFloat(cfg->gameparams(index), usual)
                                                            : usual;
}

void SubMiniGameModel::ResetBeforeGameStart() {
    isGameRunning.SetValue(false);
    isWin.SetValue(false);
    score.SetValue(0);
    vipCoins.SetValue(0);
    lotteryCount.SetValueNotListenter(MiniGameController::GetDefaultLotteryAmount(gameID_)); // not won, so no news
    toNextTurn.SetValue(GetNextAwardRemain(0));
}

int SubMiniGameModel::CountHit(bool isCrit) {
    const int points = isCrit ? 200 : 100;
    score.SetValue(score.Value() + points);
    return points;
}

bool SubMiniGameModel::DrawCoin() {
    constexpr float kChance = 0.5F;
    return MathTools::Simulation(kChance);
}

int SubMiniGameModel::PickUpCoins() {
    const int coins = MiniGameController::GetVipCoinsBonusConfig(gameID_);
    vipCoins.SetValue(vipCoins.Value() + coins);
    return coins;
}

void SubMiniGameModel::OnProgress(int reached, bool countsAll) {
    const VipGameCfg* const cfg = Cfg();
    if (cfg == nullptr) {
        return;
    }
    toNextTurn.SetValue(GetNextAwardRemain(reached));
    // The place must be met exactly, so one that is skipped brings nothing. With places 10, 20 and
    // 20, reaching 20 gives two turns with countsAll and one without. An unreadable entry becomes
    // -1, which progress counted from 0 doesn't match.
    const auto turns = std::ranges::count_if(cfg->addlotterynumcondition(), [reached](const std::string& place) {
        return ExtendMethods::ToInt(place, -1) == reached;
    });
    if (turns > 0) {
        lotteryCount.SetValue(lotteryCount.Value() + (countsAll ? static_cast<int>(turns) : 1));
    }
}

int SubMiniGameModel::GetNextAwardRemain(int reached) const {
    const VipGameCfg* const cfg = Cfg();
    if (cfg != nullptr) {
        for (const std::string& place : cfg->addlotterynumcondition()) {
            // Takes the first greater place in table order, so the table must ascend for it to be
            // the nearest: with 10, 20 and 30, reaching 12 leaves 8.
            if (const int next = ExtendMethods::ToInt(place); next > reached) {
                return next - reached;
            }
        }
    }
    return 0;
}

} // namespace cafe

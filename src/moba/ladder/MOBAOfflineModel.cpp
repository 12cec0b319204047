/*
 * Draws the attacks one by one, each with a rival near the player's rank and a chance of 0.5 to
 * win. The list then makes sure that one rank always shows the same person, be it from the best
 * ten or from an earlier attack.
 */
#include "moba/ladder/MOBAOfflineModel.h"

#include "config/tables/NewMOBALadderEnemyCfgs.h"
#include "core/ExtendLists.h"
#include "core/MathTools.h"
#include "core/Saturating.h"
#include "moba/match/MOBAController.h"

namespace cafe {

std::vector<MOBAOfflineModel::AttackPlayerPerson> MOBAOfflineModel::Simulates(int simulateTimes, int playerRank) {
    constexpr int kTries = 50; // he may always meet himself
    const std::vector<MOBALadderPersonModel> top10 = MOBAController::Instance().model.GetTop10();
    std::vector<AttackPlayerPerson> attacks;
    for (int i = 0; i < kTries && static_cast<int>(attacks.size()) < simulateTimes; ++i) {
        AttackPlayerPerson attack = SimulateOnce(playerRank);
        const int rank = attack.enemy.rank;
        // Whoever has a place is always the same.
        const auto known = std::ranges::find(attacks, rank, [](const auto& other) { return other.enemy.rank; });
        // Rank 7 is entry 6 of the best ten. They go before earlier attackers.
        if (rank >= 1 && rank <= static_cast<int>(top10.size())) {
            attack.enemy = top10[static_cast<std::size_t>(rank) - 1];
        } else if (known != attacks.end()) {
            attack.enemy = known->enemy;
        }
        // Meeting himself costs a try but is no attack, so the list can be shorter than asked for.
        if (attack.enemy.isPlayer) {
            continue;
        }
        attacks.push_back(std::move(attack));
        if (attacks.back().isEnemyWin) {
            break;
        }
    }
    return attacks;
}

MOBAOfflineModel::AttackPlayerPerson MOBAOfflineModel::SimulateOnce(int playerRank) {
    const NewMOBALadderEnemyCfg* const band = MOBAModel::GetEnemyConfigByRank(playerRank);
    const int step = band != nullptr ? ExtendMethods::RandStr2Int(band->rankingoffsetbeattack()) : 0;
    // A rank outside the bands may be replaced on the way, so go by enemy.rank and not by this
    // sum.
    MOBALadderPersonModel enemy = MOBAModel::CreateNewEnemyData(Plus(playerRank, step));
    return {MathTools::Simulation(0.5F), std::move(enemy)};
}

} // namespace cafe

/*
 * Prepares contests that he could begin, with the next rival of a city or at the gathering whose
 * contracts are worth most to him. Both ways build a BranchContest around a view model of the
 * opponents and then let ChooseTeam ask Lineup who fights and whether that wins. The opponents
 * must have their final strengths before that, as the team is chosen against them.
 */
#include "drive/road/BranchContests.h"

#include "branches/Subbranch.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/rivals/DebrisPool.h"
#include "core/ExtendMethods.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "drive/road/Errands.h"
#include "drive/stage/Lineup.h"

#include <cmath>

namespace drive {
namespace {

using namespace cafe;

// What a win is worth to him there: each rank is rarer than the one below it.
double WorthOf(const DebrisPool::List& contracts) {
    double worth = 0, weight = 0;
    for (const PKDebrisPoolCfg* const contract : contracts) {
        const int rank = SubbranchShopManagerUtility::GetRankByDebrisGoodsID(contract->DebrisID);
        const bool hasAll = SubbranchShopManagerUtility::HasAllPieces(contract->DebrisID);
        // An average weighted by Pow, where contracts he has all pieces of count as 0. Two
        // contracts of equal Pow with ranks 1 and 2, the second complete, give (4 + 0) / 2 = 2.
        worth += hasAll ? 0 : contract->Pow * std::pow(4, rank);
        weight += contract->Pow;
    }
    // An empty pool has no weight and is worth 0, not a division by zero.
    return weight > 0 ? worth / weight : 0;
}

} // namespace

void BranchContest::ChooseTeam() {
    constexpr int kLikely = 2; // strengths out of three; he takes the risk
    const Lineup lineup(rival, kLikely);
    team = lineup.Team();
    isWinnable = lineup.Wins();
}

std::optional<BranchContest> BranchContest::NextRival(int city) {
    const int next = Subbranch::GetEnemyStoreHasBuyCount(city);
    const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, next);
    // The number of stores bought is also the index of the next rival. With 2 bought and 3 beaten,
    // rival 2 is beaten already and waits to be bought, so there is no contest.
    if (store == nullptr || Subbranch::GetEnemyStoreHasBeatSuccCount(city) > next ||
        !Subbranch::User().IsForntBuy(city, 0)) {
        return std::nullopt;
    }
    BranchContest contest{SubbranchPKViewModel::AgainstRival(city, next), 0, {store->Name, "Start"}, {}, false};
    // Read from the view model, which exists only after the line above.
    contest.stamina = contest.rival.branchPkCfg.HPPrice;
    contest.ChooseTeam();
    return contest;
}

std::optional<BranchContest> BranchContest::Gathering() {
    std::optional<BranchContest> best;
    // A mission may ask for it when he has all contracts.
    double most = IsAskedFor(ActionConditionTypeEnum::PKDebrisEnemyStore) ? -1 : 0;
    // Counts down from the last city. As an equal worth is passed over below, a tie goes to the
    // later city.
    for (int city = static_cast<int>(Subbranch::User().cities.size()); city-- > 0;) {
        const PkDebrisCfgs& place = *Subbranch::GetGathering(city);
        SubbranchUserData_City& own = *Subbranch::GetCityUserData(city);
        own.RecoverTimeRemain(); // with the tries that are back by now
        const double worth = WorthOf(DebrisPool::Of(place.DebrisPool));
        if (!Subbranch::User().IsEnemyBuy(city, place.UnLockIndex) || own.PkSurplusNum < 1 || worth <= most) {
            continue;
        }
        BranchContest contest{SubbranchPKViewModel::AgainstRival(city, own.GetLastUnlockEnemyIndex()),
                              place.HPPrice,
                              {"SpecialPlace", "Start"},
                              {},
                              false};
        // Half of the last value as a whole number, so 7 gives 3.
        const int stronger = ExtendMethods::ToInt(place.RandomValue.back()) / 2; // as a rule
        for (PKShopMemberInfo& each : contest.rival.enemyShopMemberList) {
            each.Business += stronger;
            each.Negotiate += stronger;
            each.Management += stronger;
        }
        contest.ChooseTeam();
        // A contest he would lose doesn't raise the bar, so a poorer place that he can win is
        // still found.
        if (contest.isWinnable) {
            best = std::move(contest);
            most = worth;
        }
    }
    return best;
}

} // namespace drive

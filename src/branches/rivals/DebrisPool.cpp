/*
 * Picks the contracts that a won contest offers, and keeps them until one is taken. Dealing
 * filters the table by pool, draws from the result and stores the ids; the screen reads them back
 * later. The stored ids and the mark for the first draw both live in the temporary flags.
 */
#include "branches/rivals/DebrisPool.h"

#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/tables/PKDebrisPoolCfgs.h"
#include "core/MathTools.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"

#include <sstream>

namespace cafe {
namespace {

constexpr int kCards = 3;
constexpr std::string_view kFirstChoice = "FirstDebrisPk"; // "1" once there was one
constexpr std::string_view kWelcomeCard = "PKDebrisPool6001";
constexpr std::string_view kWaiting = "DebrisCardsWaiting"; // their ids

// A contract that the player has enough of seldom comes again.
int WeightOf(const PKDebrisPoolCfg* contract) {
    // The weight is 1 and not 0, so a pool in which he has all pieces still has weights to draw
    // by.
    return SubbranchShopManagerUtility::HasAllPieces(contract->DebrisID) ? 1 : contract->Pow;
}

} // namespace

DebrisPool::List DebrisPool::Of(std::string_view pool) {
    List contracts = GameDataManager::PKDebrisPoolCfgs().GetListCopy();
    std::erase_if(contracts, [&](const PKDebrisPoolCfg* each) { return each->PKID != pool; });
    // The sort is stable, so contracts of equal rank keep the order of the table.
    std::ranges::stable_sort(contracts, std::greater(), [](const PKDebrisPoolCfg* each) {
        return SubbranchShopManagerUtility::GetRankByDebrisGoodsID(each->DebrisID);
    });
    return contracts;
}

DebrisPool::List DebrisPool::Draw(const List& pool) {
    // A pool of two contracts gives two cards, not three.
    List cards = MathTools::ChooseDataByWeight(pool, std::min(kCards, static_cast<int>(pool.size())), WeightOf);
    auto& flags = GameDataManager::Record<TempUserData>();
    if (flags.Get(kFirstChoice, "0") == "0" && !cards.empty()) {
        const PKDebrisPoolCfg* const welcome = GameDataManager::PKDebrisPoolCfgs().FindConfig(kWelcomeCard);
        if (welcome != nullptr &&
            std::ranges::find(cards, welcome->DebrisID, &PKDebrisPoolCfg::DebrisID) == cards.end()) {
            // The welcome card takes the place of the first card and goes to the end, so the
            // number of cards stays the same. With two or more cards the front one still comes
            // from the pool, which DrawOthers reads to deal again.
            cards.erase(cards.begin());
            cards.push_back(welcome);
        }
        flags.Set(kFirstChoice, "1");
    }
    return cards;
}

DebrisPool::List DebrisPool::GetWaiting() {
    List cards;
    std::istringstream ids(GameDataManager::Record<TempUserData>().Get(kWaiting));
    for (std::string id; ids >> id;) {
        // An id that the table doesn't know is skipped, so fewer cards may come back than were
        // stored.
        if (const PKDebrisPoolCfg* const card = GameDataManager::PKDebrisPoolCfgs().FindConfig(id)) {
            cards.push_back(card);
        }
    }
    return cards;
}

void DebrisPool::SetWaiting(const List& cards) {
    std::string ids;
    for (const PKDebrisPoolCfg* const card : cards) {
        // A blank ends each id and the reader splits at blanks, so an id must not contain one.
        ids += card->ID + " ";
    }
    GameDataManager::Record<TempUserData>().Set(kWaiting, ids);
}

} // namespace cafe

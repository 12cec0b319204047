/*
 * Finds the band that a rank falls into and rolls a made-up rival from that band's ranges. The raw
 * rival then gets a level and a readable name, which makes him the person that the other ladder
 * code works with. The same bands decide what a match pays, and only there is the player's saved
 * rank read; the rest goes by the rank it is given.
 */
#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "config/tables/NewMOBALadderEnemyCfgs.h"
#include "core/ExtendLists.h"
#include "goods/GoodsID.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAFactory.h"
#include "moba/match/MOBAModel.h"
#include "startup/GameDataManager.h"

// What a match knows of the ladder. Nobody else plays there: rivals are made up, as strong as their rank's band says.
namespace cafe {

using ExtendMethods::RandStr2Int;
using ExtendMethods::ToInt;

namespace {

// A band without exactly two bounds ends at 0 and holds no rank at all.
int LastRank(const NewMOBALadderEnemyCfg& band) {
    return band.ranking_size() == 2 ? ToInt(band.ranking(1)) : 0;
}

bool HoldsRank(const NewMOBALadderEnemyCfg& band, std::int64_t rank) {
    return band.ranking_size() == 2 && ToInt(band.ranking(0)) <= rank && rank <= LastRank(band);
}

} // namespace

// Whoever has no rank, or one beyond all bands, belongs to the last.
const NewMOBALadderEnemyCfg* MOBAModel::GetEnemyConfigByRank(int rank) {
    std::vector<const NewMOBALadderEnemyCfg*> bands = GameDataManager::NewMOBALadderEnemyCfgs().GetListCopy();
    // The order is what makes the last element the band with the worst ranks. With bands 1 to 10
    // and 11 to 50, rank 30 is found in the second, and rank 0 or 99 in neither, so both get the
    // second as well.
    ExtendMethods::OrderBy(bands, [](const NewMOBALadderEnemyCfg* band) { return LastRank(*band); });
    const auto band = std::ranges::find_if(bands, [rank](const auto* each) { return HoldsRank(*each, rank); });
    return band != bands.end() ? *band : bands.empty() ? nullptr : bands.back();
}

int MOBAModel::GetRankLevel(std::int64_t ranking) {
    for (const NewMOBALadderEnemyCfg& band : GameDataManager::NewMOBALadderEnemyCfgs().DesList()) {
        if (HoldsRank(band, ranking)) {
            return band.level();
        }
    }
    // There is no fallback to the last band here: a rank that no band holds has level 1.
    return 1;
}

MOBAUserData_SimulateEnemyArgs MOBAModel::DrawEnemy(int rank) {
    constexpr int kFewestPoints = 100;
    MOBAUserData_SimulateEnemyArgs rival;
    const NewMOBALadderEnemyCfg* const band = GetEnemyConfigByRank(rank);
    if (band == nullptr) {
        return rival;
    }
    // A rank that can't be kept is rolled anew from the bounds of the band: if the last one is 11
    // to 50, rank 99 is replaced, while 30 stays 30.
    rival.rank = rank < 1 || rank > LastRank(*band) ? RandStr2Int(band->ranking()) : rank;
    rival.name = ExtendMethods::GetRandElement(GameDataManager::GameSetting().cafenames());
    // The integer division cuts the points to whole hundreds: 1270 becomes 1200, and 60 would
    // become 0 but is raised to 100.
    rival.battlePoint = std::max(kFewestPoints, RandStr2Int(band->battlepointrange()) / 100 * 100);
    rival.operation = RandStr2Int(band->operationrange());
    rival.support = RandStr2Int(band->supportrange());
    rival.consciousness = RandStr2Int(band->consciousnessrange());
    rival.coordination = RandStr2Int(band->coordinationrange());
    return rival;
}

MOBALadderPersonModel MOBAModel::CreateNewEnemyData(int rank) {
    return GetNewPersonModel(DrawEnemy(rank));
}

MOBALadderPersonModel MOBAModel::GetNewPersonModel(const MOBAUserData_SimulateEnemyArgs& args) {
    MOBALadderPersonModel person{args, MOBAFactory::GetMOBALadderLevel(GetRankLevel(args.rank))};
    if (!person.isPlayer) {
        // Until here the name is a text ID, and so it goes into the saved best ten. Put into words
        // this late, it follows the language of the day.
        person.name = ExtendMethods::ToLanguage(args.name);
    }
    return person;
}

std::vector<DefaultGoods> MOBAModel::GetLadderAwards(bool isWin) const {
    // The rank saved at the moment of the call counts, so it matters whether the match has already
    // changed it.
    const NewMOBALadderEnemyCfg* const band = GetEnemyConfigByRank(GameDataManager::Record<MOBAUserData>().ranking);
    if (band == nullptr) {
        return {};
    }
    const int count = isWin ? band->awarddebriscount() : band->failawarddebriscount();
    // The cast drops the fraction: 15 pieces at 1.5 pay 22.
    return {{GoodsID::ID_MOBADEBRIS, static_cast<std::int64_t>(static_cast<float>(count) * m_AwardMul)}};
}

} // namespace cafe

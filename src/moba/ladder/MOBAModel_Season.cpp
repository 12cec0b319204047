#include "config/LanguageManager.h"
#include "config/tables/NewMOBALadderEnemyCfgs.h"
#include "core/ExtendLists.h"
#include "core/TimeHelper.h"
#include "moba/ladder/MOBASeasonController.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAModel.h"
#include "startup/GameDataManager.h"

// The weekly season, its best ten, and whom the player may challenge.
namespace cafe {

namespace {

using BestTen = std::vector<MOBAUserData_SimulateEnemyArgs>;
constexpr std::size_t kBest = 10;

MOBAUserData& LadderRecord() {
    return GameDataManager::Record<MOBAUserData>();
}

void MSetRankByIndex(BestTen& top10) {
    int rank = 0;
    for (auto& person : top10) {
        person.rank = ++rank;
    }
}

// Older games saved names in words, in the language of that day.
bool HasName(const BestTen& top10, const std::string& nameID) {
    std::vector<std::string> names{nameID};
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<MultiLanguageType>>(
        [&](auto language) { names.push_back(LanguageManager::Instance().GetText(nameID, language.value)); });
    return std::ranges::find_first_of(top10, names, {}, &MOBAUserData_SimulateEnemyArgs::name) != top10.end();
}

// There are few names for cafés, and two of a name would look like one who is there twice.
void Fill(BestTen& top10) {
    constexpr int kTries = 30;
    while (top10.size() < kBest) {
        const int rank = static_cast<int>(top10.size()) + 1;
        MOBAUserData_SimulateEnemyArgs person = MOBAModel::DrawEnemy(rank);
        for (int i = 0; i < kTries && HasName(top10, person.name); ++i) {
            person = MOBAModel::DrawEnemy(rank);
        }
        top10.push_back(std::move(person));
    }
}

// The player stands before whoever had his rank, and everybody after him is one place further down.
void PlacePlayer(BestTen& top10) {
    std::erase_if(top10, [](const auto& person) { return person.isPlayer; });
    Fill(top10);
    MSetRankByIndex(top10);
    const MOBALadderPersonModel player = MOBAModel::GetPlayerInifo();
    if (player.rank <= static_cast<int>(kBest)) {
        top10.insert(top10.begin() + std::max(player.rank, 1) - 1, MOBAUserData_SimulateEnemyArgs(player));
        top10.resize(kBest);
        MSetRankByIndex(top10);
    }
}

} // namespace

// ---- the season

void MOBAModel::CheckAndRefreshSeasonIfNeed() {
    MOBAUserData& ladder = LadderRecord();
    std::int64_t end = ladder.seasonEndTime;
    if (std::int64_t now = 0; GameDataManager::GetServerTimeStamp(now)) {
        const std::int64_t nextMonday = TimeHelper::GetNextWeek();
        if (end > nextMonday) { // noted under a clock that was ahead, or today's is behind
            ladder.seasonEndBeforeCut = end;
            end = nextMonday;
        } else if (ladder.seasonEndBeforeCut == nextMonday) { // today's was behind, and his rank would be gone
            end = nextMonday;
        }
        const bool isOver = end != 0 && now >= end;
        end = end == 0 || isOver ? nextMonday : end;
        if (isOver) {
            ladder.seasonEndTime = end;
            ladder.seasonEndBeforeCut = 0;
            ladder.top10.clear();
            return MOnRefreshLadderSeason();
        }
    }
    BestTen top10 = ladder.top10;
    PlacePlayer(top10);
    if (end != ladder.seasonEndTime || top10 != ladder.top10) {
        ladder.seasonEndTime = end;
        ladder.top10 = std::move(top10);
        ladder.SaveData();
    }
}

void MOBAModel::MOnRefreshLadderSeason() {
    MOBASeasonController::Instance().Settle(); // or the prizes of this season would take the place of the last one's
    MOBAUserData& ladder = LadderRecord();
    ladder.isRanking = false;
    ladder.ladderOfflineTimestamp = 0; // nobody attacks a rank that is gone
    ladder.ladderSeasonState = 1;
    ladder.lastLadderRankingResult = std::exchange(ladder.ranking, MOBAUserData::kNoRank);
    PlacePlayer(ladder.top10);
    ladder.SaveData();
    onResetLadderInGame();
}

std::vector<MOBALadderPersonModel> MOBAModel::GetTop10() {
    CheckAndRefreshSeasonIfNeed();
    return ExtendMethods::Select(LadderRecord().top10, &MOBAModel::GetNewPersonModel);
}

// ---- rivals

MOBALadderPersonModel MOBAModel::MGetChallengeEnemy(int hopeEnemyRank) {
    return hopeEnemyRank > static_cast<int>(kBest) ? CreateNewEnemyData(hopeEnemyRank)
                                                   : GetTop10().at(static_cast<std::size_t>(hopeEnemyRank) - 1);
}

// From the player's rank upwards, each one a step above the last.
void MOBAModel::RefreshEnemyInPop() {
    if (ladderEnemyInPop) {
        return;
    }
    constexpr int kTries = 200;
    constexpr std::size_t kOffered = 3;
    const int ranking = LadderRecord().ranking;
    int base = ranking != MOBAUserData::kNoRank ? ranking
                                                : static_cast<int>(GameDataManager::NewMOBALadderEnemyCfgs().MaxRank());
    int lowest = 1; // of those who are offered because nobody is above the first
    std::vector<MOBALadderPersonModel> offered;
    for (int i = 0; i < kTries && offered.size() < kOffered; ++i) {
        const NewMOBALadderEnemyCfg* const band = GetEnemyConfigByRank(base);
        if (band == nullptr) {
            LLog::f("MOBA", Format("未找到 rank={} 对应配置", base));
        }
        int rank = base + ExtendMethods::RandStr2Int(band->rankingoffset());
        if (rank <= 0) {
            rank = lowest += 4;
        }
        MOBALadderPersonModel rival = MGetChallengeEnemy(rank);
        const auto isHe = [&rival](const auto& other) { return other.name == rival.name || other.rank == rival.rank; };
        if (rival.isPlayer || std::ranges::any_of(offered, isHe)) {
            continue;
        }
        offered.push_back(std::move(rival));
        lowest = std::max(lowest, rank);
        base = rank;
    }
    ExtendMethods::OrderBy(offered, [](const MOBALadderPersonModel& rival) { return rival.rank; });
    ladderEnemyInPop = std::move(offered);
}

} // namespace cafe

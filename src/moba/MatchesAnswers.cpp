/*
 * Answers the api::Matches questions, which lets callers ask about the series and the ladder
 * through that interface alone. It keeps no state: each answer is read afresh from the saved
 * records, MOBAModel or the controllers. ANSWERS at the end ties the struct to the interface.
 */
#include "api/Matches.h"
#include "esports/series/ESportsMatchUserData.h"
#include "moba/ladder/MOBAOfflineController.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAController.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

ESportsMatchUserData& Series() {
    return GameDataManager::Record<ESportsMatchUserData>();
}

// IsPlaying asks Exists() first, so Instance() isn't reached while there is no controller, and the
// answer is then false.
struct MatchesAnswers final : api::Matches {
    // ---- series
    bool IsPlaying() const override { return MOBAController::Exists() && MOBAController::Instance().IsPlaying(); }
    std::string ExcutingMatchID() const override { return Series().GetExcutingMatcheID(); }
    bool HasHistory(std::string_view id) const override { return Series().FindHistory(id) != nullptr; }
    std::string GetMaxMatchID() const override { return Series().GetMaxMatchID(); }
    std::int64_t BattlePointTotal() const override { return MOBAModel::GetBattlePointTotal(); }
    void OpenSelectPop() const override { MOBAController::OpenSelectPop(); }

    std::vector<Won> History() const override {
        Series().GetMaxMatchID(); // takes in those that older games kept elsewhere
        std::vector<Won> won;
        for (const auto& [id, history] : Series()._MatchHistoryDic) {
            won.push_back({id, history.FirstCompleteTime});
        }
        // Earliest first win comes first; matches with equal times keep the order they had in
        // _MatchHistoryDic.
        std::ranges::stable_sort(won, {}, &Won::FirstCompleteTime);
        return won;
    }

    // ---- the ladder
    int BestRanking() const override { return GameDataManager::Record<MOBAUserData>().bestRanking; }
    int Ranking() const override { return GameDataManager::Record<MOBAUserData>().ranking; }
    std::int64_t GetMinAttackDelaySecond() const override {
        // -1 stands for a player who isn't ranked yet, so callers must test for it before using
        // the result as seconds.
        return GameDataManager::Record<MOBAUserData>().isRanking ? MOBAOfflineController::GetMinAttackDelaySecond()
                                                                 : -1;
    }
};

ANSWERS(Matches, MatchesAnswers);

} // namespace
} // namespace cafe

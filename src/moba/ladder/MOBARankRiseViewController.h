#pragma once

#include "core/Singleton.h"
#include "moba/ladder/MOBARankRiseView.h"

#include <optional>

namespace cafe {

// A better rank, until the player has been told.
struct MOBARankRiseViewModel {
    bool HasRankUpInfo() const { return rankingPlayer && rankingEnemy; }

    std::optional<MOBALadderPersonModel> rankingPlayer; // as he was before
    std::optional<MOBALadderPersonModel> rankingEnemy;  // whose rank he takes
    bool isBestRanking = false;
};

// Keeps the news of a better rank for the next time that the ladder is opened.
class MOBARankRiseViewController final : public Singleton<MOBARankRiseViewController> {
public:
    void PrepareToShowRankRise(bool isBestRanking, const MOBALadderPersonModel& rankingPlayer,
                               const std::optional<MOBALadderPersonModel>& rankingEnemy) {
        model = {rankingPlayer, rankingEnemy, isBestRanking};
    }
    // Calls back when the player has seen it; at once, and keeping the news, while a tutorial plays.
    void OpenView(engine::Node* viewParent, const Callback<>& onComplete);
    void CloseView();
    void Clear() { model = {}; }

    MOBARankRiseViewModel model;

private:
    friend class Singleton<MOBARankRiseViewController>;
    MOBARankRiseViewController() = default;

    Ref<MOBARankRiseView> m_View;
};

} // namespace cafe

#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "viproom/games/SubMiniGameModel.h"

namespace cafe {

// Points, and how far it is to the next turn of the lottery wheel.
class MiniGameScorePanel final : public GameBase {
public:
    void Follow(SubMiniGameModel& model);

private:
    void ShowScore(std::int64_t score);
    void ShowProgress(int toNextTurn);

    Ref<engine::Text> m_ScoreText, m_ProgressText;
    std::string m_ProgressFormat; // the id of the game's own words

    FIELDS(MiniGameScorePanel, GameBase, m_ScoreText, m_ProgressText, m_ProgressFormat)
};

} // namespace cafe

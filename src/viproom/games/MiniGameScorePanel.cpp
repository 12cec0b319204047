/*
 * Shows the score and the distance to the next wheel turn whenever the followed model changes
 * them; the model is captured by reference, so it must outlive these listeners.
 */
#include "viproom/games/MiniGameScorePanel.h"

#include "config/LanguageManager.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MiniGameScorePanel);

void MiniGameScorePanel::Follow(SubMiniGameModel& model) {
    model.score.onValueChanged.Add(this, [this, &model] { ShowScore(model.GetScore()); });
    model.toNextTurn.onValueChanged.Add(this, [this, &model] { ShowProgress(model.toNextTurn.Value()); });
}

void MiniGameScorePanel::ShowScore(std::int64_t score) {
    m_ScoreText->SetText(std::to_string(score));
    // Ends a punch that still runs, so that quick hits don't start the next one from a half-scaled
    // text.
    engine::CompleteTweens(m_ScoreText);
    engine::Punch(m_ScoreText, 0.2F, 0.2F);
}

void MiniGameScorePanel::ShowProgress(int toNextTurn) {
    m_ProgressText->SetText(toNextTurn > 0 ? ExtendMethods::ToLanguage(m_ProgressFormat, toNextTurn) : "");
}

} // namespace cafe

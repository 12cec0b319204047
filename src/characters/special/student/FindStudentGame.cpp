/*
 * Runs a guessing round against a countdown. SetCharacters mixes the three ids and clears the
 * clues, and must come before StartGame, which takes the clues from the right id. From then on
 * UpdateGameTime ticks once a second and uncovers clues, until a click on a portrait or the end of
 * the time leads to End, which stops the timer and reports the result.
 */
#include "characters/special/student/FindStudentGame.h"

#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "core/TimerManager.h"
#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(FindStudentDescription);
COMPONENT(FindStudentGame);

void FindStudentDescription::Init(const std::string& displayText, int hideMaskAfterTimeRemain) {
    m_Text->SetText(displayText);
    hideMaskAfterTimeRemain_ = hideMaskAfterTimeRemain;
    Cover(true);
}

void FindStudentDescription::SetShowWithCountdown(int curCountDown) {
    // The countdown falls, so an uncovered clue stays uncovered. A clue that was reset has the
    // threshold 0 and remains covered, since UpdateGameTime ends the round below 1 before it asks
    // the clues.
    if (hideMaskAfterTimeRemain_ >= curCountDown) {
        Cover(false);
    }
}

void FindStudentDescription::Cover(bool isCovered) {
    m_Mask->SetActive(isCovered);
    m_Text->GetNode().SetActive(!isCovered);
}

// ---- the game

void FindStudentGame::Created() {
    GameBase::Created();
    for (const Ref<UIStudent>& student : m_Students) {
        student->onClick.Add(this, &FindStudentGame::SelectAnswer);
    }
}

void FindStudentGame::Hidden() {
    // Dropped first, so that a round cut short by hiding reports nothing.
    onGameResult_ = {};
    if (TimerManager::Exists()) {
        TimerManager::Instance().Destroy(TimerKey);
    }
    GameBase::Hidden();
}

// A coin is tossed for each: heads go to the back of the row.
void FindStudentGame::SetCharacters(const std::string& right, const std::string& err1, const std::string& err2) {
    rightID_ = right;
    std::vector<std::string> row, back;
    // If the right id and err2 throw heads and err1 tails, the row becomes err1, right, err2.
    // Within each half the ids keep their order.
    for (const std::string& id : {right, err1, err2}) {
        (engine::Random::Get().Float(0, 1) >= 0.5F ? back : row).push_back(id);
    }
    row.insert(row.end(), back.begin(), back.end());
    for (std::size_t i = 0; i < kSuspects; ++i) {
        // There must be at least three portraits; at() throws if there are fewer.
        m_Students.at(i)->SetID(row[i]);
    }
    ClearTexts();
}

void FindStudentGame::ClearTexts() {
    for (const Ref<FindStudentDescription>& clue : m_Descriptions) {
        clue->ResetItem();
    }
}

void FindStudentGame::StartGame(Callback<bool> onGameResult) {
    onGameResult_ = std::move(onGameResult);
    // Must be set before SetTexts, which divides this time among the clues.
    countdownTime_ = GameDataManager::GameSetting().findstudentgamesecond();
    SetTexts();
    TimerManager::Instance().AddTimerRepeat(TimerKey, 1, {this, &FindStudentGame::UpdateGameTime});
    // Shows the time without waiting for the first tick, and already takes one second off: of 60
    // the player sees 59. The timer is added before, so that End can remove it even if this call
    // ends the round.
    UpdateGameTime();
}

// The clues share the time evenly.
void FindStudentGame::SetTexts() {
    // Without tags for this customer the round is played with its clues covered.
    if (GameDataManager::CustomerCfgs().IsNullTag(rightID_)) {
        return;
    }
    const auto& tags = GameDataManager::CustomerCfgs().FindConfig(rightID_)->tags(0).tagids();
    const int rows = static_cast<int>(m_Descriptions.size());
    // Surplus tags are left out, and surplus rows stay as ClearTexts left them.
    for (int i = 0; i < std::min(rows, tags.size()); ++i) {
        // With 60 seconds and 3 rows the thresholds are 60, 40 and 20, so the first clue is open
        // from the start. Multiplying before dividing keeps the whole-number rounding small.
        m_Descriptions[static_cast<std::size_t>(i)]->Init(ExtendMethods::ToLanguage(tags[i]),
                                                          countdownTime_ * (rows - i) / rows);
    }
}

void FindStudentGame::UpdateGameTime() {
    m_Countdown->SetText(ExtendMethods::ToMinSecond(--countdownTime_));
    if (countdownTime_ < 1) {
        End(false);
        return;
    }
    for (const Ref<FindStudentDescription>& clue : m_Descriptions) {
        clue->SetShowWithCountdown(countdownTime_);
    }
}

void FindStudentGame::End(bool isRight) {
    TimerManager::Instance().Destroy(TimerKey);
    // The callback is taken out of its field before the call, because the receiver may hide this
    // game and Hidden assigns the same field.
    std::exchange(onGameResult_, {})(isRight);
}

} // namespace cafe

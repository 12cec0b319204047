/*
 * Shows the season's best, the player's own card, the time left and the red dots for a new bonus.
 * The list is either filled by SetPersons or replaced by the notice of SetPersonEmpty, and both
 * clear the old cards first. Shown starts the countdown and checks the model's bonus flag, which
 * FuncButton_MOBALadder may have raised earlier.
 */
#include "moba/ladder/MOBALadderTop10.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAController.h"
#include "moba/match/MOBAFactory.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(MOBALadderTop10);

using ExtendMethods::ToDayHourMin;
using ExtendMethods::ToLanguage;

void MOBALadderTop10::Shown() {
    BaseSubPage::Shown();
    StartRoutine(ICountDown());
    MCheck();
}

engine::Routine MOBALadderTop10::ICountDown() {
    while (true) {
        std::int64_t now = 0;
        const std::int64_t end = GameDataManager::Record<MOBAUserData>().seasonEndTime;
        // The order matters: the server's time is written into now before end is compared with it.
        // If the time can't be had or the season is over, the text is left empty.
        const bool isKnown = GameDataManager::GetServerTimeStamp(now) && end > now;
        timeLeft_->SetText(isKnown ? ToLanguage("UI_Ladder_TimeLeft_Format1", ToDayHourMin(end - now)) : "");
        co_await engine::Seconds(1);
    }
}

void MOBALadderTop10::SetPersons(const std::vector<MOBALadderPersonModel>& models) {
    using Style = MOBALadderTargetEnemyRectView::Style;
    MClear();
    m_IsPreparing->SetActive(false);
    for (const MOBALadderPersonModel& person : models) {
        // The place is the number of cards made so far, so models must come best first. With three
        // podium nodes, places 0 to 2 stand there and the fourth person, place 3, goes into the
        // list.
        const std::size_t place = m_CreatedView.size();
        const bool isOnPodium = place < podium_.size();
        auto* const card =
            MOBAFactory::CreateLadderViewRect(person, isOnPodium ? podium_[place].Get() : m_EnemyRectLayout.Get(),
                                              person.isPlayer ? Style::Player : Style::Top10,
                                              isOnPodium ? "MOBALadderPodiumView" : "MOBALadderTop10View");
        if (card != nullptr) {
            m_CreatedView.emplace_back(&card->GetNode());
        }
    }
}

void MOBALadderTop10::SetPersonEmpty() {
    MClear();
    m_IsPreparing->SetActive(true);
}

void MOBALadderTop10::MClear() {
    // The member is emptied before the nodes are destroyed, so it never holds a card that is
    // already gone.
    for (const auto& card : std::exchange(m_CreatedView, {})) {
        card->Destroy();
    }
}

void MOBALadderTop10::SetPlayerInfo() {
    const MOBALadderPersonModel player = MOBAModel::GetPlayerInifo();
    m_Player->Init(player.headIcon, player);
}

// ---- its red dots

void MOBALadderTop10::MCheck() {
    // A reference, so that clearing it below clears the flag in the model itself.
    bool& hasNewBonus = MOBAController::Instance().model.popTop10ShowRedPointFlag;
    // The dots are lit from here once in this page's life; a flag raised after that stays up in
    // the model.
    if (hasNewBonus && !m_HasShowThisLifeTime) {
        m_HasShowThisLifeTime = true;
        hasNewBonus = false;
        SetRedPointActiveWhenNewBonusCreate();
    }
}

void MOBALadderTop10::SetRedPointActiveWhenNewBonusCreate() {
    m_RedPoint->SetActive(true);
    m_RedPoint2->SetActive(true);
}

void MOBALadderTop10::OnPageSelected() {
    m_RedPoint->SetActive(false);
}

} // namespace cafe

/*
 * Runs the club's button to the ladder: its lock mark, its red dot and what a click does. Showing
 * it sets the lock, listens for finished series matches and then looks once for ladder news.
 * Hiding it ends the listening, so each showing has to read the lock again. The news goes out to
 * the red points and, for a season bonus, through a flag in the controller's model that
 * MOBALadderTop10 takes up.
 */
#include "moba/ladder/FuncButton_MOBALadder.h"

#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "moba/ladder/MOBAOfflineController.h"
#include "moba/ladder/MOBASeasonController.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAController.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"
#include "ui/redpoint/RedPointManager.h"

namespace cafe {

COMPONENT(FuncButton_MOBALadder);

void FuncButton_MOBALadder::Shown() {
    FuncButton::Shown();
    // Matches finished while the button was hidden were not heard, so the lock is read here before
    // listening begins.
    CheckEnable();
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, [this](const auto&) { CheckEnable(); }});
    LookForNews();
}

void FuncButton_MOBALadder::Hidden() {
    FuncButton::Hidden();
    MEventCentre::RemoveListener(this);
}

void FuncButton_MOBALadder::CheckEnable() {
    m_ShowIfLocked->SetActive(!MOBAModel::IsUnlock());
}

// The player has come to the club: has anything happened on the ladder without him?
void FuncButton_MOBALadder::LookForNews() {
    const bool isSeasonOver = GameDataManager::Record<MOBAUserData>().ladderSeasonState == 1;
    // A season that ended without a bonus for the last rank raises no flag, but still lights the
    // red dot below.
    if (isSeasonOver && MOBASeasonController::Instance().model.GetBonusCountLastRank() > 0) {
        MOBAController::Instance().model.popTop10ShowRedPointFlag = true;
    }
    if (isSeasonOver || MOBAOfflineController::GetSimulateBeattackTimes() > 0) {
        RedPointManager::Instance().Boradcast(RedPointGroup::Ladder, RedPointManager::CONDITION_ANY, true);
    }
}

void FuncButton_MOBALadder::OnClickButton() {
    if (MOBAModel::IsUnlock()) {
        MOBAController::OpenLadderSelectPop();
    } else {
        UIManager::Refuse("Msg_CantUnlockMOBALadder");
    }
}

} // namespace cafe

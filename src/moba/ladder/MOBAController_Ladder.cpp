/*
 * Opens the ladder's pops and fills them with what they need from the model. The pop for more
 * challenges is the only one with a life of its own here: it follows the count of ads left while
 * that changes, and its callback turns a watched ad into one more challenge.
 */
#include "config/tables/NewMOBAGameSettings.h"
#include "moba/ladder/Pop_MOBALadder.h"
#include "moba/ladder/StackPop_MOBALadderAddTimes.h"
#include "moba/ladder/StackPop_MOBARune.h"
#include "moba/match/MOBAController.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"

// The ways into the ladder. What happens there is told by its pops.
namespace cafe {

void MOBAController::OpenLadderSelectPop() {
    PopManager::Instance().Open(PopName::Pop_MOBALadder);
}

void MOBAController::OpenLadderTimesAddPop() {
    auto* const pop =
        StackPopManager::Instance().Open<StackPop_MOBALadderAddTimes>(StackPopEnum::StackPop_MOBALadderAddTimes);
    if (pop == nullptr) {
        return;
    }
    const auto showTimes = [this, pop] {
        pop->SetTimes(model.MOBALadderRremainAdsTimes.Value(),
                      MOBAModel::GetGameSettings().ladderchallengetimesadsperday());
    };
    // The listener added below hears later changes only, so the first numbers are set by hand.
    showTimes();
    model.MOBALadderRremainAdsTimes.onValueChanged.RemoveOwner(pop);    // of the last opening
    model.MOBALadderRremainAdsTimes.onValueChanged.Add(pop, showTimes); // midnight brings them back
    // An ad that wasn't watched to its reward changes nothing. Otherwise one ad is traded for one
    // challenge: with 2 challenges and 3 ads left, the player has 3 and 2 afterwards. Setting the
    // ad count also refreshes the pop through showTimes.
    pop->SetCallback({this, [this](bool hasWatched) {
                          if (!hasWatched) {
                              return;
                          }
                          model.MOBALadderRremainTimes.SetValue(model.MOBALadderRremainTimes.Value() + 1);
                          model.MOBALadderRremainAdsTimes.SetValue(model.MOBALadderRremainAdsTimes.Value() - 1);
                          UIManager::Award("Msg_AddChallengeChance");
                      }});
}

void MOBAController::OpenLadderRunePop(MOBARuneEnum type) {
    // Without an opened pop there is nothing to set the rune on.
    if (auto* const pop = StackPopManager::Instance().Open<StackPop_MOBARune>(StackPopEnum::StackPop_MOBARune)) {
        pop->SetRune(type);
    }
}

} // namespace cafe

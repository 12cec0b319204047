/*
 * Drives the fishing model with a repeating timer and passes presses on to it. InitGame resets the
 * model and hooks up the button, StartGame starts the ticks, and MTick ends the play once the
 * countdown has run out.
 */
#include "viproom/fishing/FishingGameController.h"

#include "core/MAudioManager.h"
#include "core/TimerManager.h"

namespace cafe {

MINI_GAME(FishingGameController, "Game1003");

namespace {

constexpr std::string_view kTimer = "FishingGameTick";
constexpr std::string_view kLake = "AmbientSound_Lake";
constexpr float kTick = 0.1F;

} // namespace

void FishingGameController::InitGame() {
    GetModel().ResetBeforeGameStart();
    // The press counts, not the release: with a fish on the hook every tenth of a second does.
    GetWindow()->controlButton().onDown.Add(this, &FishingGameController::MOnClick);
    MAudioManager::Instance().PlayAmbient(kLake);
}

void FishingGameController::StartGame() {
    TimerManager::Instance().AddTimerRepeat(kTimer, kTick, {this, &FishingGameController::MTick});
}

void FishingGameController::ResetScene() {
    TimerManager::Instance().Destroy(kTimer);
    MAudioManager::Instance().StopAmbient(kLake);
}

void FishingGameController::MTick() {
    FishingGameModel& model = GetModel();
    model.Tick(kTick);
    if (model.countdown.Value() <= 0) {
        // The timer goes first, so that no later tick finishes the game again; the model then
        // settles its state before FinishGame.
        TimerManager::Instance().Destroy(kTimer);
        model.StopFishing();
        FinishGame(true);
    }
}

} // namespace cafe

/*
 * Runs a flight frame by frame. StartGame starts the Fly routine, which calls MTick until the
 * model says the flight is over and then leaves the ending to EndFlight. Clicks reach both the
 * model and the figure in the window, but only while the game is running.
 */
#include "viproom/flying/FlyingGameController.h"

#include "core/MAudioManager.h"
#include "ui/InputManager.h"

namespace cafe {

MINI_GAME(FlyingGameController, "Game1004");

void FlyingGameController::InitGame() {
    GetModel().ResetBeforeGameStart();
    // The reset has to come first, since it builds the row from which the window makes its
    // pillars.
    GetWindow()->CreatePillars(GetModel().allPillarsReady);
    GetWindow()->Show(GetModel());
}

void FlyingGameController::StartGame() {
    InputManager::Instance().onClick.Add(GetWindow(), [this] { OnClick(); });
    GetWindow()->StartRoutine(Fly());
}

void FlyingGameController::OnClick() {
    if (GetModel().isGameRunning.Value()) {
        GetModel().Flyup();
        GetWindow()->Player().Flyup();
        MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Flap");
    }
}

engine::Routine FlyingGameController::Fly() {
    while (MTick()) {
        co_await engine::NextFrame{};
    }
    EndFlight();
}

bool FlyingGameController::MTick() {
    GetModel().Step();
    // Shown even after the last step, so the window has the final position before EndFlight.
    GetWindow()->Show(GetModel());
    return !GetModel().IsOver();
}

void FlyingGameController::EndFlight() {
    constexpr float kSeeTheEnd = 1;
    const bool isWin = GetModel().HasArrived();
    if (isWin) {
        GetWindow()->Player().FlyOn();
    } else {
        GetWindow()->Crash();
        MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Bump");
    }
    FinishGame(isWin, kSeeTheEnd);
}

} // namespace cafe

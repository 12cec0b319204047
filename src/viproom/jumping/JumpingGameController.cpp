/*
 * Drives a round of the game: InitGame connects the model to the window and resets it, StartGame
 * brings the first box and starts a routine that steps the model once a frame until the player is
 * dead or has arrived. Clicks go to the model, which decides whether he jumps.
 */
#include "viproom/jumping/JumpingGameController.h"

#include "core/MAudioManager.h"
#include "ui/InputManager.h"

namespace cafe {

MINI_GAME(JumpingGameController, "Game1005");

void JumpingGameController::InitGame() {
    GetModel().onBoxEnter = {GetWindow(), &Window_JumpingGame::CreateBox};
    GetModel().ResetBeforeGameStart();
}

void JumpingGameController::StartGame() {
    // The callback from InitGame must be in place by now, since this call already announces a box
    // to the window.
    GetModel().EnterFirstBox();
    InputManager::Instance().onClick.Add(GetWindow(), [this] { OnClick(); });
    GetWindow()->StartRoutine(Play());
}

void JumpingGameController::OnClick() {
    if (GetModel().isGameRunning.Value() && GetModel().TryJump()) {
        MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Jump");
    }
}

engine::Routine JumpingGameController::Play() {
    JumpingGameModel& model = GetModel();
    for (model.Step(); !model.IsDead() && !model.HasArrived(); model.Step()) {
        co_await engine::NextFrame{};
    }
    EndGame();
}

void JumpingGameController::EndGame() {
    constexpr float kSeeTheEnd = 1;
    if (GetModel().IsDead()) {
        MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Bump");
    }
    FinishGame(GetModel().HasArrived(), kSeeTheEnd);
}

} // namespace cafe

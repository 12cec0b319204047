/*
 * Turns a held touch into a stick, and its release into a walk. A repeating timer drives MTick,
 * which takes playerState from ReadyMove to PillarGrow and starts MovePlayer; this sets Moving,
 * and OnLanded goes back to ReadyMove or ends the game. The model holds the state and the rules,
 * the window only shows them. The outcome of a stick is worked out once and handed on as
 * NextMoveInfo.
 */
#include "viproom/stick/StickGameController.h"

#include "core/MAudioManager.h"
#include "core/TimerManager.h"
#include "ui/InputManager.h"

namespace cafe {

using PlayerState = StickGameModel::PlayerState;

MINI_GAME(StickGameController, "Game1002");

namespace {

constexpr std::string_view kTimer = "StickGameTick";
const std::string kGrowing = "SoundEffect_MiniGames_Gunzisc";

} // namespace

// The model is reset first, since the window is filled from its pillars and its player position.
// The next pillar is made last, because the window takes the newest one for it.
void StickGameController::InitGame() {
    Window_StickGame& window = *GetWindow();
    StickGameModel& model = GetModel();
    model.ResetBeforeGameStart();
    window.CreatePillar(model.playerPillar);
    window.CreatePillar(model.nextPillar);
    window.CreatePlayer(model.playerPos);
    window.Map().ScrollTo(model.MapPos());
}

void StickGameController::StartGame() {
    InputManager::Instance().onPress.Add(GetWindow(), [this](bool) { OnPress(); });
    // MTick asks whether the screen is held, not what the event was, so a touch that is already
    // down can start a stick without a new press.
    OnPress();
}

void StickGameController::ResetScene() {
    TimerManager::Instance().Destroy(kTimer);
    // A play that is left while the stick grows never reaches MovePlayer, which otherwise ends
    // this loop.
    MAudioManager::Instance().StopSoundLoop(kGrowing);
}

// ---- the stick

// The ticks count from here, so that the stick answers at once, and a touch of one length always makes the same stick.
void StickGameController::OnPress() {
    // Without this a touch after the end would start the timer that EndGame has destroyed.
    if (!GetModel().isGameRunning.Value()) {
        return;
    }
    // At the default growth of 10 pixels a tick, the limit of 640 takes 64 ticks.
    constexpr double kTick = 0.05;
    TimerManager::Instance().AddTimerRepeat(kTimer, kTick, {this, &StickGameController::MTick});
    MTick();
}

void StickGameController::MTick() {
    StickGameModel& model = GetModel();
    const bool isHeld = InputManager::Instance().IsMouseDown();
    // The state is tested again below instead of in an else, so the tick that starts a stick also
    // gives it its first length.
    if (model.playerState == PlayerState::ReadyMove && isHeld) {
        StartStick();
    }
    if (model.playerState != PlayerState::PillarGrow) {
        return;
    }
    if (isHeld) {
        model.GrowStick();
        GetWindow()->Stick().Grow(model.playerStickLength);
    }
    // A full stick falls even while the screen is held. MovePlayer sets Moving before its first
    // wait, which keeps later ticks from starting a second walk.
    if (!isHeld || model.IsStickFull()) {
        GetWindow()->StartRoutine(MovePlayer());
    }
}

void StickGameController::StartStick() {
    StickGameModel& model = GetModel();
    model.playerState = PlayerState::PillarGrow;
    GetWindow()->CreateStickByPlayer(model.playerPos + StickGameModel::kDefaultStickOffset);
    MAudioManager::Instance().PlaySoundLoop(kGrowing);
}

// ---- the way over it

engine::Routine StickGameController::MovePlayer() {
    StickGameModel& model = GetModel();
    Window_StickGame& window = *GetWindow();
    // This has to come before the length is set to 0, or the tip would lie at the foot of the
    // stick.
    const StickGameModel::NextMoveInfo move = model.GetNextMove();
    model.playerState = PlayerState::Moving;
    model.playerStickLength = 0;
    MAudioManager::Instance().StopSoundLoop(kGrowing);
    window.Stick().Fall();

    constexpr float kUntilDown = 0.4F, kUntilHeGoes = 0.6F;
    co_await engine::Seconds(kUntilDown);
    MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_GunZidaodi");
    if (move.willCrit) {
        window.PlayCrit();
    }
    co_await engine::Seconds(kUntilHeGoes);
    // The model is at the goal before the walk begins; OnMoveFinish scrolls the map by this value.
    model.playerPos = move.playerPos;
    co_await window.stickGamePlayerInstance().MoveTo(move.playerPos);
    OnMoveFinish(move);
}

void StickGameController::OnMoveFinish(StickGameModel::NextMoveInfo move) {
    GetWindow()->Map().ScrollTo(GetModel().MapPos());
    if (move.willFall) {
        GetWindow()->stickGamePlayerInstance().PlayFail();
        EndGame();
        return;
    }
    OnLanded(move.willCrit);
}

// The step is counted before HasArrived reads it. The coins are taken while nextPillar still means
// the pillar he has reached, as GenPillarLevel and CreatePillar both move that on.
void StickGameController::OnLanded(bool isCrit) {
    StickGameModel& model = GetModel();
    Window_StickGame& window = *GetWindow();
    const int step = model.playerMoveStep.Value() + 1;
    model.playerMoveStep.SetValue(step);
    model.OnProgress(step);
    window.stickGamePlayerInstance().ShowScore(model.CountHit(isCrit));
    if (model.nextPillar.hasCoin) {
        model.PickUpCoins();
        window.nextPillar().PickUpCoins();
    }
    if (model.HasArrived()) {
        EndGame();
        return;
    }
    model.GenPillarLevel();
    window.CreatePillar(model.nextPillar).Rise();
    // Set last, so that no stick can start before there is a pillar to aim at.
    model.playerState = PlayerState::ReadyMove;
}

void StickGameController::EndGame() {
    constexpr float kResultDelay = 1.5F;
    TimerManager::Instance().Destroy(kTimer);
    // A fall doesn't count a step, so with 20 to reach, falling after 19 gives false here.
    FinishGame(GetModel().HasArrived(), kResultDelay);
}

} // namespace cafe

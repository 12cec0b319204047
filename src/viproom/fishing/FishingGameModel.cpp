/*
 * Runs the fishing game as a state machine. When Tick meets a new state, MHandleState writes its
 * duration and its successor into timerState; once that time is used up, the successor becomes
 * actionState. Tap can change actionState in between, which the next Tick notices because
 * timerState still names the old state.
 */
#include "viproom/fishing/FishingGameModel.h"

#include "config/tables/VipGameCfgs.h"
#include "core/LLog.h"
#include "engine/base/Random.h"

namespace cafe {

using State = FishingGameModel::FishingActionState;

void FishingGameModel::ResetBeforeGameStart() {
    SubMiniGameModel::ResetBeforeGameStart();
    ReadParams();
    timerState.SetValue({});
    playerHitFish.SetValue(0);
    curGotFish.SetValue(0);
    actionState.SetValue(State::NoFishing);
    countdown.SetValue(limitTime_);
}

void FishingGameModel::ReadParams() {
    const VipGameCfg* const cfg = Cfg();
    if (cfg == nullptr) {
        return;
    }
    // Taken before the parameters are counted, so the length of the play comes from the table even
    // if the rest is refused.
    limitTime_ = static_cast<float>(cfg->value());
    constexpr int kParams = 4;
    if (cfg->gameparams_size() < kParams) {
        LLog::e("钓鱼游戏", Format("游戏参数 数量不匹配 , 当前{},需要{}", cfg->gameparams_size(), kParams));
        return; // they stay as they were
    }
    minSecond_ = Param(0, minSecond_);
    maxSecond_ = Param(1, maxSecond_);
    playerHandleDuration_ = Param(2, playerHandleDuration_);
    needClickToPick = static_cast<int>(Param(3, static_cast<float>(needClickToPick)));
}

// ---- time

void FishingGameModel::Tick(float deltaTime) {
    if (!isGameRunning.Value()) {
        return;
    }
    countdown.SetValue(countdown.Value() - deltaTime);
    if (!timerState.Value().isActive || timerState.Value().state != actionState.Value()) {
        MHandleState();
    }
    // The time is tested before it is reduced, so a state that lasts zero seconds is left within
    // the tick that began it.
    TimerState now = timerState.Value();
    if (now.timer > 0) {
        now.timer -= deltaTime;
        timerState.SetValue(now);
    } else {
        actionState.SetValue(now.nextState);
    }
}

void FishingGameModel::MHandleState() {
    constexpr float kSeeResult = 1.5F;
    const auto last = [this](float seconds, State next) {
        timerState.SetValue({actionState.Value(), seconds, next, true});
    };
    switch (actionState.Value()) {
    case State::NoFishing:
        playerHitFish.SetValue(0);
        last(engine::Random::Get().Float(minSecond_, maxSecond_), State::Fishing_Slight);
        break;
    case State::Fishing_Slight: {
        constexpr int kMostNibbles = 2;
        constexpr float kNibble = 0.5F;
        // With 0 nibbles the state lasts no time and the same Tick goes on to the bite; 2 nibbles
        // last one second.
        const int nibbles = engine::Random::Get().Int(0, kMostNibbles + 1);
        last(static_cast<float>(nibbles) * kNibble, State::Fishing_Down);
        break;
    }
    case State::Fishing_Down:
        last(playerHandleDuration_, State::NoFishing);
        break;
    case State::FishingFinish_Battle:
        last(playerHandleOvertime, State::Complete_Fail);
        break;
    case State::Complete_Suc:
        // MHandleState runs once for each new state, so a fish is counted once. A fish pulled out
        // just before time is up still counts, as the controller looks at the countdown only after
        // Tick.
        Land();
        last(kSeeResult, State::NoFishing);
        break;
    case State::Complete_Fail:
        last(kSeeResult, State::NoFishing);
        break;
    }
}

void FishingGameModel::Land() {
    curGotFish.SetValue(curGotFish.Value() + 1);
    score.SetValue(score.Value() + kPoints);
    onPickFish(DrawCoin() ? PickUpCoins() : 0);
    OnProgress(curGotFish.Value(), true);
}

// ---- the player

void FishingGameModel::Tap() {
    if (!isGameRunning.Value()) {
        return;
    }
    switch (actionState.Value()) {
    case State::Fishing_Slight:
        actionState.SetValue(State::Complete_Fail);
        return;
    case State::Fishing_Down:
        actionState.SetValue(State::FishingFinish_Battle);
        // The tap that strikes is not counted as a pull: with needClickToPick at 10, ten more must
        // follow.
        return;
    case State::FishingFinish_Battle:
        playerHitFish.SetValue(playerHitFish.Value() + 1);
        break;
    default:
        break;
    }
    // Taps in the remaining states get here too, but they do not raise the count, so they land
    // nothing as long as needClickToPick is above zero.
    if (playerHitFish.Value() >= needClickToPick) {
        playerHitFish.SetValue(0);
        actionState.SetValue(State::Complete_Suc);
    }
}

void FishingGameModel::StopFishing() {
    const bool isOnHook = actionState.Value() == State::FishingFinish_Battle;
    actionState.SetValue(isOnHook ? State::Complete_Fail : State::NoFishing);
}

} // namespace cafe

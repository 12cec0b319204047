#pragma once

#include "viproom/games/SubMiniGameModel.h"

namespace cafe {

// How a play of the fishing game goes, and its rules: a fish nibbles, then it bites; whoever strikes now has to pull it
// out before it tears itself away.
class FishingGameModel final : public SubMiniGameModel {
public:
    enum class FishingActionState {
        NoFishing,            // the float lies still
        Fishing_Slight,       // a nibble: a tap scares the fish off
        Fishing_Down,         // the bite: now!
        FishingFinish_Battle, // tap, tap, tap
        Complete_Suc,
        Complete_Fail,
    };

    // How long the current state still lasts, and what follows it.
    struct TimerState {
        FishingActionState state = FishingActionState::NoFishing;
        float timer = 0; // seconds left
        FishingActionState nextState = FishingActionState::NoFishing;
        bool isActive = false;
    };

    static constexpr int kPoints = 200; // for a fish

    FishingGameModel() : SubMiniGameModel("Game1003") {}

    ModelProperty<FishingActionState> actionState;
    ModelProperty<TimerState> timerState;
    ModelProperty<float> countdown;   // seconds left of the play
    ModelProperty<int> curGotFish;    // landed
    ModelProperty<int> playerHitFish; // taps on the fish that is on the hook
    Listeners<int> onPickFish;        // a fish was landed, with so much VIP gold in it

    int needClickToPick = 10;
    float playerHandleOvertime = 3; // how long a fish stays on the hook

    void ResetBeforeGameStart() override;
    void Tick(float deltaTime);
    void Tap();
    void StopFishing(); // time is up, and a fish on the hook is gone

private:
    void ReadParams();
    void MHandleState(); // a new state begins
    void Land();

    float minSecond_ = 1, maxSecond_ = 3; // until something nibbles
    float playerHandleDuration_ = 1.5F;   // to strike when it bites
    float limitTime_ = 60;
};

} // namespace cafe

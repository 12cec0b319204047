#pragma once

namespace cafe {

// How much faster the hall runs while the player speeds it up; 1 as a rule.
class GameAccel {
public:
    static float TimeScale() { return timeScale_; }
    // Tells the game when it really changes.
    static void SetTimeScale(float factor);

private:
    inline static float timeScale_ = 1;
};

} // namespace cafe

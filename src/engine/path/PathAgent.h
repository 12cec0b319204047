#pragma once

#include "engine/base/Callback.h"
#include "engine/path/PathGrid.h"

#include <vector>

namespace engine {

// Walks its node over a grid, around obstacles, at an even speed. People pass through each other.
class PathAgent final : public Component {
public:
    void Step() override;

    // A new target replaces the old one, whose callbacks are forgotten. Both callbacks come in a later step, never
    // from within this call. While the agent is switched off the target waits.
    void GoTo(Vec2 target, Callback<> arrived = {}, Callback<> failed = {});
    void Stop();

    bool IsWalking() const { return state_ != State::Idle; }
    Vec2 Target() const { return target_; }
    Vec2 Velocity() const { return velocity_; }
    float Speed() const { return speed_; }
    void SetSpeed(float unitsPerSecond) { speed_ = unitsPerSecond; }

private:
    enum class State { Idle, Asked, Walking };
    void End(const Callback<>& callback);

    Ref<PathGrid> grid_; // the first in the scene when none is given
    float speed_ = 1;
    State state_ = State::Idle;
    Vec2 target_, velocity_;
    std::vector<Vec2> path_;
    std::size_t next_ = 0;
    Callback<> arrived_, failed_;

    FIELDS(PathAgent, Component, grid_, speed_)
};

} // namespace engine

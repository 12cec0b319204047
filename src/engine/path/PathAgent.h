#pragma once

#include "engine/base/Callback.h"
#include "engine/path/PathGrid.h"

#include <array>
#include <optional>
#include <vector>

namespace engine {

// Walks its node over a grid, around obstacles, at an even speed.
//
// With a `radius` he steps aside for others who have one, to the right if he can choose. He never waits for them and
// takes no longer for it: where there is no room he passes through, so a crowd can't jam.
class PathAgent final : public Component {
public:
    void Step() override;

    // A new target replaces the old one, whose callbacks are forgotten. Both callbacks come in a later step, never
    // from within this call. While the agent is switched off the target waits. It fails where no way leads, and when
    // it lies beyond the reach of his grid.
    void GoTo(Vec2 target, Callback<> arrived = {}, Callback<> failed = {});
    void Stop();

    // The one that he was given, or else the one that he stands on. Null when there is none within reach.
    PathGrid* Grid() const;
    void SetGrid(PathGrid* grid) { grid_ = grid; }
    // Where he could stand, as near to that point as his grid allows.
    std::optional<Vec2> NearestPoint(Vec2 world) const;

    bool IsWalking() const { return state_ != State::Idle; }
    // Along his way; as the crow flies until he has set out, and 0 when he has nowhere to go.
    float RemainingDistance() const;
    Vec2 Target() const { return target_; }
    Vec2 Velocity() const { return velocity_; } // along his way
    float Speed() const { return speed_; }
    void SetSpeed(float unitsPerSecond) { speed_ = unitsPerSecond; }
    void SetRadius(float radius) { radius_ = radius; }

private:
    enum class State { Idle, Asked, Walking };
    // How far he has come on `path_`.
    struct Progress {
        Vec2 place, heading;
        std::size_t next = 0;
        float left = 0;
    };

    // Where he will be at a few moments of the next second.
    using Forecast = std::array<Vec2, 6>;

    bool SetOut();
    Progress After(float distance) const;
    void End(const Callback<>& callback);

    // ---- stepping aside (PathAgentAside.cpp). A lane is how far to the right of his way he wants to walk.
    void StepAside(float walked);
    void ChooseLane();
    Vec2 AsideAt(const Progress& progress, float lane, float walked) const;
    const Forecast& Ahead();

    Ref<PathGrid> grid_;
    float speed_ = 1;
    float radius_ = 0;

    State state_ = State::Idle;
    Vec2 target_, velocity_;
    Ref<PathGrid> floor_; // of this walk, or of the last
    std::vector<Vec2> path_;
    Progress progress_;
    Callback<> arrived_, failed_;

    float lane_ = 0;
    Vec2 aside_; // where he is, seen from his way
    int framesToChoice_ = 0;
    Forecast ahead_;
    double aheadSince_ = -1;

    FIELDS(PathAgent, Component, grid_, speed_, radius_)
};

} // namespace engine

/*
 * Moves a node along the corners of a path found on a grid. GoTo only notes the request; the next
 * Step finds the path through SetOut. Each Step then advances the progress with After, adds the
 * offset to the side and places the node. Arrival and failure both go through End, which resets
 * the state before it calls back.
 */
#include "engine/path/PathAgent.h"

#include "engine/scene/Node.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace engine {

COMPONENT(PathAgent);

void PathAgent::GoTo(Vec2 target, Callback<> arrived, Callback<> failed) {
    target_ = target;
    arrived_ = std::move(arrived);
    failed_ = std::move(failed);
    state_ = State::Asked;
}

void PathAgent::Stop() {
    state_ = State::Idle;
    velocity_ = {};
    arrived_ = failed_ = {};
}

void PathAgent::End(const Callback<>& callback) {
    // The reference is to `arrived_` or `failed_`, which Stop empties, so the copy is what remains
    // to be called.
    const Callback<> last = callback; // it may give a new target
    Stop();
    last();
}

// ---- his grid

PathGrid* PathAgent::Grid() const {
    return grid_ ? grid_.Get() : PathGrid::At(GetNode().WorldPosition());
}

std::optional<Vec2> PathAgent::NearestPoint(Vec2 world) const {
    const PathGrid* const grid = Grid();
    return grid != nullptr ? grid->NearestPoint(world) : std::nullopt;
}

// ---- his way

float PathAgent::RemainingDistance() const {
    if (state_ == State::Asked) {
        return (target_ - Vec2(GetNode().WorldPosition())).Length();
    }
    return state_ == State::Walking ? progress_.left : 0;
}

bool PathAgent::SetOut() {
    if (floor_) {
        floor_->Leave(*this);
    }
    floor_ = Grid();
    if (!floor_) {
        return false;
    }
    if (radius_ > 0) {
        floor_->Join(*this);
    }
    Vec2 place = GetNode().WorldPosition();
    path_ = floor_->FindPath(place, target_);
    progress_ = {place, {}};
    for (const Vec2 corner : path_) {
        // Adds up the legs, with `place` moving on to each corner: from (0,0) over (3,0) to (3,4)
        // gives 3 + 4 = 7.
        progress_.left += (corner - std::exchange(place, corner)).Length();
    }
    aside_ = {};
    lane_ = 0;
    framesToChoice_ = 0;
    return !path_.empty();
}

PathAgent::Progress PathAgent::After(float distance) const {
    Progress then = progress_;
    then.left = std::max(0.0F, then.left - distance);
    // On that path a distance of 5 uses up the first leg, and the 2 that remain end within the
    // second: place (3,2), heading (0,1), left 2.
    while (then.next < path_.size()) {
        const Vec2 way = path_[then.next] - then.place;
        const float length = way.Length();
        if (length > distance) {
            then.heading = way / length;
            then.place += then.heading * distance;
            return then;
        }
        distance -= length;
        then.place = path_[then.next++];
    }
    then.left = 0;
    return then;
}

void PathAgent::Step() {
    if (state_ == State::Idle) {
        return;
    }
    if (state_ == State::Asked && !SetOut()) {
        End(failed_);
        return;
    }
    state_ = State::Walking;
    const Vec3 from = GetNode().WorldPosition(); // somebody may have moved him
    // Without the offset this is the point on his way. If the node was moved, he goes on from
    // there to the next corner.
    progress_.place = Vec2(from) - aside_;
    const float distance = speed_ * Clock::Get().Delta();
    progress_ = After(distance);
    velocity_ = progress_.heading * speed_;
    if (radius_ > 0 && floor_) {
        StepAside(distance);
    }
    GetNode().SetWorldPosition(Vec3(progress_.place + aside_, from.z));
    if (progress_.next == path_.size()) {
        End(arrived_);
    }
}

} // namespace engine

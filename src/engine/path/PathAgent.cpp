#include "engine/path/PathAgent.h"

#include "engine/scene/Scene.h"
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
    const Callback<> last = callback; // it may give a new target
    Stop();
    last();
}

void PathAgent::Step() {
    if (state_ == State::Idle) {
        return;
    }
    Vec2 place = GetNode().WorldPosition();
    if (state_ == State::Asked) {
        if (!grid_) {
            grid_ = Scene::Get().FindFirst<PathGrid>();
        }
        path_ = grid_ ? grid_->FindPath(place, target_) : std::vector<Vec2>{};
        next_ = 0;
        if (path_.empty()) {
            End(failed_);
            return;
        }
        state_ = State::Walking;
    }
    float left = speed_ * Clock::Get().Delta();
    while (next_ < path_.size()) {
        const Vec2 way = path_[next_] - place;
        const float length = way.Length();
        if (length > left) {
            velocity_ = way * (speed_ / length);
            place += way * (left / length);
            break;
        }
        left -= length;
        place = path_[next_++];
    }
    GetNode().SetWorldPosition(Vec3(place, GetNode().WorldPosition().z));
    if (next_ == path_.size()) {
        End(arrived_);
    }
}

} // namespace engine

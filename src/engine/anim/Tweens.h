#pragma once

#include "engine/anim/Tween.h"
#include "engine/base/Service.h"

#include <vector>

namespace engine {

// All running tweens.
class Tweens : public Service<Tweens> {
public:
    // One frame; by the engine, where timers run. A tween never moves in the frame in which it was made.
    void Update();

    void Add(std::unique_ptr<Tween> tween) { tweens_.push_back(std::move(tween)); }
    // Calls `end` for the tween itself, or for all of an owner's node.
    void End(const Ref<Object>& tweenOrOwner, void (Tween::*end)());

    std::size_t Count() const { return tweens_.size(); }

private:
    std::vector<std::unique_ptr<Tween>> tweens_;
};

} // namespace engine

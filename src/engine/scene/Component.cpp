/*
 * Switches a component on and off, ends it and starts its routines, handing the real work to the
 * scene and the routine runner.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Scene.h"

namespace engine {

std::string Component::Whereabouts() const {
    return node_ != nullptr ? node_->Path() : Object::Whereabouts();
}

void Component::SetEnabled(bool enabled) {
    if (enabled_ == enabled) {
        return;
    }
    enabled_ = enabled;
    Scene& scene = Scene::Get();
    scene.OrderChanged();
    if (!enabled) {
        scene.Hide(*this);
    } else if (node_->IsActive()) {
        scene.Create(*this);
        scene.Show(*this);
    }
}

void Component::Destroy() {
    // Marking it first makes a second call do nothing.
    if (!IsGone()) {
        SetGone();
        Scene::Get().Condemn(nullptr, this);
    }
}

Ref<RoutineRun> Component::StartRoutine(Routine routine) {
    // Callers get null here, so they must check before using the result.
    if (!live_ || IsGone()) {
        return nullptr;
    }
    hasRoutines_ = true;
    return Routines::Get().Start(*this, std::move(routine));
}

} // namespace engine

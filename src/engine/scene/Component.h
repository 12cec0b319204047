#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Object.h"
#include "engine/time/Routine.h"

#include <cstdint>
#include <type_traits>

namespace engine {

class Node;

// Behaviour on a node. A class overrides the steps it needs and calls its own base class first.
// Steps run only while the node is active and the component enabled.
class Component : public Object {
public:
    ~Component() override = default;

    Node& GetNode() const { return *node_; }
    std::string Whereabouts() const override;
    bool IsEnabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    // Enabled, and its node is active with all nodes above it.
    bool IsLive() const { return live_; }
    // Takes effect at the end of the frame.
    void Destroy();

    // Ends with this component, and when it is hidden. On a hidden one nothing happens.
    Ref<RoutineRun> StartRoutine(Routine routine);

    virtual void Created() {}   // once, when it is shown for the first time
    virtual void Started() {}   // once, before its first frame, after the caller that made it has filled it
    virtual void Shown() {}     // each time it becomes live
    virtual void Hidden() {}    // each time it stops being live, also before its end
    virtual void Step() {}      // each frame
    virtual void FixedStep() {} // each 0.02 s
    virtual void LateStep() {}  // each frame, after all other steps and routines
    virtual void Destroyed() {} // once, if it was ever created
    // Fills what a designer leaves out: lists of children, the button on the own node. Runs when a template is made.
    virtual void Validate() {}

private:
    friend class Node;
    friend class Scene;

    // Which steps a class really has; the others cost nothing.
    enum Steps : std::uint8_t { kStep = 1, kFixedStep = 2, kLateStep = 4 };
    template <class T>
    static constexpr std::uint8_t StepsOf();

    Node* node_ = nullptr;
    std::uint8_t steps_ = 0;
    bool enabled_ = true;
    bool created_ = false;
    bool started_ = false;
    bool live_ = false;
    bool shown_ = false; // `Shown` ran, so `Hidden` has to
    bool hasRoutines_ = false;

    FIELDS(Component, Object)
};

template <class T>
constexpr std::uint8_t Component::StepsOf() {
    using None = void (Component::*)();
    std::uint8_t steps = kStep | kFixedStep | kLateStep;
    if constexpr (requires { &T::Step; }) {
        steps &= std::is_same_v<decltype(&T::Step), None> ? ~kStep : 0xFF;
    }
    if constexpr (requires { &T::FixedStep; }) {
        steps &= std::is_same_v<decltype(&T::FixedStep), None> ? ~kFixedStep : 0xFF;
    }
    if constexpr (requires { &T::LateStep; }) {
        steps &= std::is_same_v<decltype(&T::LateStep), None> ? ~kLateStep : 0xFF;
    }
    return steps;
}

} // namespace engine

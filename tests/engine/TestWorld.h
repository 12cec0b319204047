#pragma once

#include "../TestLog.h"

#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "engine/time/Routine.h"

namespace engine {

// Just enough of an engine for nodes, components and routines, with the frame's own order.
struct TestWorld {
    Clock clock{Clock::Source::Frames};
    Random random{1};
    Routines routines;
    Scene scene;

    void Frame() {
        const int fixedSteps = clock.Advance();
        for (int i = 0; i < fixedSteps; ++i) {
            scene.RunFixedSteps();
            routines.RunFixedStep();
        }
        scene.RunSteps();
        routines.RunFrame();
        scene.RunLateSteps();
        routines.RunEndOfFrame();
        scene.RemoveDestroyed();
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            Frame();
        }
    }
};

} // namespace engine

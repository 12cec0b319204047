#pragma once

#include "engine/time/Routine.h"
#include "game/hall/Walker.h"

namespace cafe {

// Somebody of the staff: goes from place to place, does a little there, and rests between two shifts.
class Helper final : public engine::Component {
public:
    void Started() override { StartRoutine(Work()); }

private:
    engine::Routine Work();

    engine::Ref<Walker> walker_;

    FIELDS(Helper, engine::Component, walker_)
};

} // namespace cafe

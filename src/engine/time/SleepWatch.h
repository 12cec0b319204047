#pragma once

#include <optional>

namespace engine {

// Notices that the machine has slept: one clock went on meanwhile, the other stood still.
class SleepWatch {
public:
    // Since the last look.
    bool HasSlept();
    // The same with other clocks, in seconds: the one that goes on, and the one that stands still.
    bool HasSlept(double always, double awake);

private:
    std::optional<double> asleep_; // in all, at the last look
};

} // namespace engine

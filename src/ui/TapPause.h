#pragma once

#include "engine/input/Touch.h"
#include "engine/time/Clock.h"

namespace cafe {

// TapPause tells a double tap from two taps: what has just come or changed under the finger isn't meant by the second
// one. Begin it when that happens, and let the button do nothing until it IsOver. What wasn't there before the first
// tap needs none: `Touch` keeps the second one from it.
class TapPause {
public:
    static constexpr double kDoubleTap = engine::Touch::kDoubleTap;
    static constexpr double kSurprise = 1; // seconds, where a tap would start a film, or close what nobody has read

    void Begin(double seconds = kDoubleTap) { until_ = engine::Clock::Get().Now() + seconds; }
    bool IsOver() const { return engine::Clock::Get().IsOver(until_); }

private:
    double until_ = 0;
};

} // namespace cafe

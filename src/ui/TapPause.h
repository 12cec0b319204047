#pragma once

#include "engine/time/Clock.h"

namespace cafe {

// TapPause tells a double tap from two taps: what has just come or changed under the finger isn't meant by the second
// one. Begin it when that happens, and let the button do nothing until it IsOver.
class TapPause {
public:
    static constexpr double kDoubleTap = 0.4, kSurprise = 1; // seconds; the longer one where a tap would start a film

    void Begin(double seconds = kDoubleTap) { until_ = engine::Clock::Get().Now() + seconds; }
    bool IsOver() const { return engine::Clock::Get().IsOver(until_); }

private:
    double until_ = 0;
};

} // namespace cafe

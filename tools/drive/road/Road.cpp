#include "drive/road/Road.h"

#include "drive/stage/Cafe.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <sstream>

namespace drive {

using engine::Clock;
using engine::Format;

void Road::WalkToEnd() {
    constexpr double kThreeWeeks = 21;
    Walk(kThreeWeeks, true);
}

void Road::Walk(double days) {
    Walk(days, false);
}

void Road::Walk(double days, bool toEnd) {
    toEnd_ = toEnd;
    constexpr std::int64_t kFirstMorning = 1799049600; // a Monday at eight: the same weeks each time
    constexpr double kFirstDay = 120, kVisit = 20;     // minutes
    constexpr double kBetweenVisits[] = {5, 6, 12};    // hours
    Tell(Format("clock {}", kFirstMorning));
    Tell("enter guided");
    Tell("visitors on");
    Visit(kFirstDay * std::min(days, 1.0));
    if (days >= 2) {
        Leave(24 - kFirstDay / 60);
    }
    for (int day = 2; day <= days && !IsDone(); ++day) {
        diary_.BeginDay(day);
        for (const double hours : kBetweenVisits) {
            Visit(kVisit);
            Leave(hours);
        }
    }
    diary_.TellWaits();
    if (!diary_.BrokenPromises().empty()) {
        throw Refusal(diary_.BrokenPromises());
    }
}

void Road::Visit(double minutes) {
    const double end = diary_.Minute() + minutes;
    while (diary_.Minute() < end && !IsDone()) {
        const double before = Clock::Get().Now();
        Act();
        diary_.Note((Clock::Get().Now() - before) / 60, player_.IsQuiet());
        if (diary_.IsStuck()) {
            diary_.TellWaits();
            throw Refusal(Format("he is stuck: he {}", player_.Doing()));
        }
    }
}

void Road::Act() {
    const std::string step = player_.NextStep();
    engine::log::Info("road", "he {}", player_.Doing()); // for the driver's `log`
    try {
        Tell(step);
    } catch (const Miss&) { // something without a name lies over it: he taps it away
        Tell("tap " + Cafe::PlaceOnScreen(engine::Camera::Main().View().Center()));
    }
    if (!step.starts_with("step")) {
        Tell(Player::kThinks);
    }
}

void Road::Leave(double hours) {
    if (IsDone()) {
        return;
    }
    diary_.EndVisit();
    Tell("pause");
    Tell(Format("step {}", hours * 3600));
    Tell("resume");
}

void Road::Tell(const std::string& line) {
    std::ostringstream answer;
    driver_.LetFilesCome();
    driver_.Do(line, answer);
}

} // namespace drive

/*
 * Keeps game time, real time and the calendar. The latter two are a raw reading plus a shift, so
 * setting one changes its shift and it runs on from there. With `Source::Frames` both readings
 * come from the frame counter and move only with `Advance`, which also moves game time by the
 * scale.
 */
#include "engine/time/Clock.h"

#include <chrono>
#include <cmath>
#include <cstdlib>

namespace engine {
namespace {

double UnixNow() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

// Wednesday, 5 May 2027, at eight, where the device is: far from midnight, from a new week and from a change to summer
// time, and later than any save that a test brings along.
std::int64_t TheMorning() {
    std::tm date{};
    date.tm_year = 2027 - 1900;
    date.tm_mon = 5 - 1;
    date.tm_mday = 5;
    date.tm_hour = 8;
    // Lets `mktime` find out whether summer time holds on that day.
    date.tm_isdst = -1;
    return std::mktime(&date);
}

} // namespace

Clock::Clock(Source source, std::optional<std::int64_t> begins) : source_(source) {
    // Makes `Real` begin at 0, whatever the device has counted so far.
    realShift_ = -DeviceSeconds();
    utcShift_ = source == Source::Frames ? static_cast<double>(begins.value_or(TheMorning())) : 0;
}

double Clock::DeviceSeconds() const {
    if (source_ == Source::Frames) {
        return static_cast<double>(frame_) * kFrame;
    }
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now); // goes on while the device sleeps
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

double Clock::Real() const {
    return DeviceSeconds() + realShift_;
}
void Clock::SetReal(double seconds) {
    realShift_ = seconds - DeviceSeconds();
}

std::int64_t Clock::Utc() const {
    const double base = source_ == Source::Frames ? DeviceSeconds() : UnixNow();
    // Without the small addition, a sum that rounding leaves just below a whole second would be
    // floored to the second before.
    return static_cast<std::int64_t>(std::floor(base + utcShift_ + 1e-6));
}

void Clock::SetUtc(std::int64_t unixSeconds) {
    const double base = source_ == Source::Frames ? DeviceSeconds() : UnixNow();
    utcShift_ = static_cast<double>(unixSeconds) - base;
}

std::tm Clock::Local(std::int64_t unixSeconds) const {
    const auto moment = static_cast<std::time_t>(unixSeconds);
    std::tm local{};
    localtime_r(&moment, &local);
    return local;
}

std::int64_t Clock::ZoneOffset(std::int64_t unixSeconds) const {
    return Local(unixSeconds).tm_gmtoff;
}

void Clock::SetZone(const std::string& name) {
    if (name.empty()) {
        unsetenv("TZ");
    } else {
        setenv("TZ", name.c_str(), 1);
    }
    // `localtime_r` need not look at TZ by itself, so the change is made known here.
    tzset();
}

int Clock::Advance() {
    ++frame_;
    now_ += kFrame * scale_;
    int steps = 0;
    // `now_` has to be moved first, as `IsOver` reads it. At scale 1 the first six frames give 0,
    // 1, 1, 1, 1 and 1 steps: 0.1 s either way. After a jump ahead, at most 100 steps, or 2 s, are
    // made up for in one frame, and the rest follows in later ones.
    while (IsOver(fixed_ + static_cast<double>(kFixedStep)) && steps < 100) {
        fixed_ += 0.02;
        ++steps;
    }
    return steps;
}

} // namespace engine

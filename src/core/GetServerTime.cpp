#include "core/GetServerTime.h"

#include "core/DeviceClock.h"
#include "engine/files/Preferences.h"
#include "engine/time/Clock.h"

#include <chrono>
#include <cmath>

namespace cafe {
namespace {

using engine::Clock;
constexpr std::int64_t kDay = 86400;
constexpr std::string_view kUtcOffset = "utcOffset";

// Rounded down, also before 1970.
std::int64_t Days(std::int64_t seconds) {
    return std::chrono::floor<std::chrono::days>(std::chrono::seconds(seconds)).count();
}
std::int64_t WholeSecondsSinceStart() {
    return static_cast<std::int64_t>(std::floor(Clock::Get().Real() + 1e-6));
}

} // namespace

void GetServerTime::OnSingletonInit() {
    const std::int64_t deviceTime = DeviceClock::Now();
    SetBase(deviceTime);
    // Who begins east of Greenwich keeps his days when he travels. Everybody else's are those of the place where he is,
    // so a journey to the east must not be noted.
    engine::Preferences& preferences = engine::Preferences::Get();
    utcOffset_ = preferences.GetInt(kUtcOffset);
    if (utcOffset_ < 1) {
        utcOffset_ = Clock::Get().ZoneOffset(deviceTime) / 3600 * 3600;
        if (utcOffset_ < 1 || preferences.GetText(kUtcOffset).empty()) {
            preferences.SetInt(kUtcOffset, static_cast<int>(utcOffset_));
        }
    }
}

void GetServerTime::SetBase(std::int64_t unixSeconds) {
    ntpServerTime_ = unixSeconds;
    reading_ = WholeSecondsSinceStart();
}

void GetServerTime::Agree(std::int64_t unixSeconds) {
    SetBase(unixSeconds);
    isGetServerTime_ = true;
}

std::int64_t GetServerTime::Now() {
    const GetServerTime& clock = Instance();
    return clock.ntpServerTime_ + WholeSecondsSinceStart() - clock.reading_;
}

std::int64_t GetServerTime::GetTotalDay(bool isLocal) {
    return Days(Now() + (isLocal ? UTC_Offset() : 0));
}

std::int64_t GetServerTime::NextMidnight(std::int64_t daysAhead) {
    return (GetTotalDay() + daysAhead) * kDay - UTC_Offset();
}

std::int64_t GetServerTime::GetNextWeekMondayTime() {
    const std::int64_t sinceMonday = (GetTotalDay() + 3) % 7; // day 0 was a Thursday
    return NextMidnight(7 - sinceMonday);
}

} // namespace cafe

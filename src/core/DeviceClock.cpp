#include "core/DeviceClock.h"

#include "core/ExtendMethods.h"
#include "engine/files/Preferences.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace cafe {
namespace {

constexpr std::string_view kLastSeen = "lastSeenTime", kBehind = "clockBehind"; // the game, by so many seconds

} // namespace

std::int64_t DeviceClock::Now() {
    const engine::Preferences& preferences = engine::Preferences::Get();
    const std::int64_t device = engine::Clock::Get().Utc();
    const std::int64_t lastSeen = ExtendMethods::ToLong(preferences.GetText(kLastSeen));
    return lastSeen > device ? std::max(lastSeen, device + ExtendMethods::ToLong(preferences.GetText(kBehind)))
                             : device;
}

void DeviceClock::Remember(std::int64_t now) {
    engine::Preferences& preferences = engine::Preferences::Get();
    preferences.Set(kLastSeen, std::to_string(now));
    preferences.Set(kBehind, std::to_string(now - engine::Clock::Get().Utc()));
}

} // namespace cafe

#include "core/DeviceClock.h"

#include "core/ExtendMethods.h"
#include "core/Saturating.h"
#include "engine/files/Preferences.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace cafe {
namespace {

constexpr std::string_view kLastSeen = "lastSeenTime", kBehind = "clockBehind"; // the game, by so many seconds

constexpr std::int64_t kMonth = 30 * 86'400;
constexpr std::int64_t kReleased = 1'798'243'200; // 26 December 2026: nobody has played this version before

std::int64_t Noted(std::string_view name) {
    return ExtendMethods::ToLong(engine::Preferences::Get().GetText(name));
}

} // namespace

std::int64_t DeviceClock::Now() {
    const std::int64_t device = engine::Clock::Get().Utc();
    const std::int64_t lastSeen = Noted(kLastSeen);
    if (lastSeen <= device || !IsBelievable(lastSeen)) {
        return device;
    }
    const std::int64_t goneOn = Plus(device, Noted(kBehind));
    return IsBelievable(goneOn) ? std::max(lastSeen, goneOn) : lastSeen;
}

// A device whose battery is dead says some date of long ago. Then the café's own notes are all there is.
bool DeviceClock::IsBelievable(std::int64_t moment) {
    const std::int64_t device = engine::Clock::Get().Utc();
    return moment <= (device >= kReleased ? Plus(device, kMonth) : kReleased + 365 * kMonth);
}

void DeviceClock::Remember(std::int64_t now) {
    engine::Preferences& preferences = engine::Preferences::Get();
    preferences.Set(kLastSeen, std::to_string(now));
    preferences.Set(kBehind, std::to_string(now - engine::Clock::Get().Utc()));
}

} // namespace cafe

#pragma once

#include "core/Singleton.h"

namespace cafe {

// The game's "now", in unix seconds. It begins with the device's time and is set right once two sources on the network
// agree. From then on only seconds since the start count: turning the device's clock changes nothing.
class GetServerTime final : public Singleton<GetServerTime> {
public:
    static constexpr bool kOutlivesGame = true;

    static std::int64_t Now();
    // Set right by agreement, never taken back during a run.
    static bool IsGetServerTime() { return Instance().isGetServerTime_; }
    // The player's offset from UTC in seconds, in whole hours; his days and weeks turn by it.
    static std::int64_t UTC_Offset() { return Instance().utcOffset_; }

    // One second after the next midnight of the player.
    static std::int64_t GetNow24TimeStamp() { return NextMidnight(1) + 1; }
    // The next Monday's first second; on a Monday the one a week later.
    static std::int64_t GetNextWeekMondayTime();
    // Days since 1970, the player's or UTC's.
    static std::int64_t GetTotalDay(bool isLocal = true);

    // To be called by whoever knows the right time.
    void Agree(std::int64_t unixSeconds);
    void SetKnown(bool known) { isGetServerTime_ = known; }

    void OnSingletonInit() override;

private:
    static std::int64_t NextMidnight(std::int64_t daysAhead);
    void SetBase(std::int64_t unixSeconds);

    std::int64_t ntpServerTime_ = 0; // the time when the clock was set,
    std::int64_t reading_ = 0;       // and the whole seconds since the start at that moment
    std::int64_t utcOffset_ = 0;
    bool isGetServerTime_ = false;
};

} // namespace cafe

#pragma once

#include "core/GetServerTime.h"

#include <ctime>
#include <optional>

namespace cafe {

// Questions to the game's clock and calendar. All moments are unix seconds.
struct TimeHelper {
    static bool IsServerTimeSynced() { return GetServerTime::IsGetServerTime(); }
    static std::int64_t GetServerTime_Now() { return GetServerTime::Now(); }
    static std::int64_t GetServerTime_Next24() { return GetServerTime::GetNow24TimeStamp(); }
    static std::int64_t GetServerTime_After24() { return GetServerTime::Now() + 86400; }
    // So many days after that moment, at that hour of the day, in a zone so many seconds east.
    static std::int64_t GetPassDayTimeStamp(std::int64_t utcTimestamp, std::int64_t timeZoneOffsetSecond, int passDay,
                                            int hourOffsetByZero = 0);
    static std::int64_t GetNextWeek() { return GetServerTime::GetNextWeekMondayTime(); }
    // 0 Sunday to 6 Saturday, in UTC or eight hours ahead of it.
    static int GetWeek(std::int64_t timeStamp, bool useGTM8 = false);
    static int GetWeek(int y, int m, int d); // of a date: 2024, 1, 1
    // The device's calendar at a moment, with the offset that was in force then.
    static std::tm ConvertIntDatetime(std::int64_t utc);
};

struct DateTimeExtension {
    static constexpr const char* DateTimeFormatString = "%Y-%m-%d %H:%M:%S";
    static constexpr const char* DateHmFormatString = "%Y-%m-%d %H:%M";
    static constexpr const char* DateFormatString = "%Y-%m-%d";

    // `date` is a UTC date, or one on the device's calendar. With `millisecond` moments are in milliseconds.
    static std::int64_t ToTimestamp(std::tm date, bool isLocal = false, bool millisecond = false);
    // None, with a line in the log, for a moment that no calendar has.
    static std::optional<std::tm> ToDateTime(std::int64_t timestamp, bool localTime = false, bool millisecond = false);
    // None for what isn't a whole number.
    static std::optional<std::tm> ToDateTime(std::string_view timestamp, bool localTime = false,
                                             bool millisecond = false);
    static std::string ToText(const std::tm& date, const char* format = DateTimeFormatString);
};

} // namespace cafe

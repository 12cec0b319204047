/*
 * Does calendar arithmetic on unix seconds and turns them into dates, texts and back, leaving the
 * device's zone to the engine's clock or `mktime`.
 */
#include "core/TimeHelper.h"

#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "engine/time/Clock.h"

#include <chrono>
#include <limits>

namespace cafe {

std::int64_t TimeHelper::GetPassDayTimeStamp(std::int64_t utcTimestamp, std::int64_t timeZoneOffsetSecond, int passDay,
                                             int hourOffsetByZero) {
    // The zone is added before the cut to whole days and taken off at the end. With 72000, 28800,
    // 1 day and hour 5: 100800 falls to day 1, a day later is 172800, the hour makes 190800, the
    // result is 162000.
    const std::chrono::seconds there(utcTimestamp + timeZoneOffsetSecond);
    const auto day = std::chrono::floor<std::chrono::days>(there) + std::chrono::days(passDay);
    return std::chrono::seconds(day + std::chrono::hours(hourOffsetByZero)).count() - timeZoneOffsetSecond;
}

int TimeHelper::GetWeek(std::int64_t timeStamp, bool useGTM8) {
    // Rounds down, not towards zero, so moments before 1970 also land on their own day.
    const std::chrono::sys_seconds moment(std::chrono::seconds(timeStamp + (useGTM8 ? 28800 : 0)));
    return static_cast<int>(std::chrono::weekday(std::chrono::floor<std::chrono::days>(moment)).c_encoding());
}

int TimeHelper::GetWeek(int y, int m, int d) {
    std::tm date{};
    date.tm_year = y - 1900;
    date.tm_mon = m - 1;
    date.tm_mday = d;
    return GetWeek(DateTimeExtension::ToTimestamp(date));
}

std::tm TimeHelper::ConvertIntDatetime(std::int64_t utc) {
    return engine::Clock::Get().Local(utc);
}

std::int64_t DateTimeExtension::ToTimestamp(std::tm date, bool isLocal, bool millisecond) {
    // With -1 `mktime` finds out by itself whether summer time was in force.
    date.tm_isdst = -1;
    return (isLocal ? std::mktime(&date) : timegm(&date)) * (millisecond ? 1000 : 1);
}

std::optional<std::tm> DateTimeExtension::ToDateTime(std::string_view timestamp, bool localTime, bool millisecond) {
    constexpr std::int64_t kNone = std::numeric_limits<std::int64_t>::min();
    const std::int64_t moment = ExtendMethods::ToLong(timestamp, kNone);
    return moment == kNone ? std::nullopt : ToDateTime(moment, localTime, millisecond);
}

std::optional<std::tm> DateTimeExtension::ToDateTime(std::int64_t timestamp, bool localTime, bool millisecond) {
    if (millisecond) {
        using namespace std::chrono;
        // Rounds down as well: -1 millisecond belongs to second -1, not 0.
        timestamp = floor<seconds>(milliseconds(timestamp)).count();
    }
    // The years 1 to 9999.
    if (timestamp < -62135596800 || timestamp > 253402300799) {
        LLog::e("", Format("时间戳转本地时间错误:{}", timestamp));
        return std::nullopt;
    }
    if (localTime) {
        return engine::Clock::Get().Local(timestamp);
    }
    const auto moment = static_cast<std::time_t>(timestamp);
    std::tm date{};
    gmtime_r(&moment, &date);
    return date;
}

std::string DateTimeExtension::ToText(const std::tm& date, const char* format) {
    // A result that doesn't fit into 64 bytes with its end mark makes `strftime` return 0, and the
    // text comes out empty.
    char text[64];
    return {text, std::strftime(text, sizeof text, format, &date)};
}

} // namespace cafe

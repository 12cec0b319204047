#include "core/TimeHelper.h"

#include "core/LLog.h"
#include "engine/time/Clock.h"

#include <chrono>

namespace cafe {

int TimeHelper::GetWeek(std::int64_t timeStamp, bool useGTM8) {
    const std::chrono::sys_seconds moment(std::chrono::seconds(timeStamp + (useGTM8 ? 28800 : 0)));
    return static_cast<int>(std::chrono::weekday(std::chrono::floor<std::chrono::days>(moment)).c_encoding());
}

std::tm TimeHelper::ConvertIntDatetime(std::int64_t utc) {
    return engine::Clock::Get().Local(utc);
}

std::int64_t DateTimeExtension::ToTimestamp(std::tm date, bool isLocal) {
    date.tm_isdst = -1;
    return isLocal ? std::mktime(&date) : timegm(&date);
}

std::optional<std::tm> DateTimeExtension::ToDateTime(std::int64_t timestamp, bool localTime) {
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
    char text[64];
    return {text, std::strftime(text, sizeof text, format, &date)};
}

} // namespace cafe

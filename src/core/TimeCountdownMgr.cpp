#include "core/TimeCountdownMgr.h"

#include "core/ExtendMethods.h"
#include "core/GetServerTime.h"
#include "core/SavedTexts.h"
#include "engine/time/Clock.h"

namespace cafe {
namespace {

constexpr std::string_view timeKey = "GameTimeStamp";

std::int64_t StoredDay() {
    return ExtendMethods::ToLong(SavedTexts::Instance().Get(timeKey, "0"));
}

} // namespace

void TimeCountdownMgr::Init() {
    _24TimeStamp = StoredDay();
    isInit = true;
}

void TimeCountdownMgr::registerTimeCheck(const Object* target, std::int64_t timeStamp, Callback<> callBack) {
    m_List.push_back({timeStamp, std::move(callBack), target, false});
}

void TimeCountdownMgr::register24TimeCheck(const Object* target, Callback<> callBack) {
    m_List.push_back({StoredDay(), std::move(callBack), target, true});
}

void TimeCountdownMgr::Step() {
    const double now = engine::Clock::Get().Now();
    if (isInit && (checked_ < 0 || now - checked_ >= 1)) {
        checked_ = now;
        CheckTime();
    }
}

void TimeCountdownMgr::CheckTime() {
    const std::int64_t now = GetServerTime::Now();
    const std::int64_t next = GetServerTime::GetNow24TimeStamp();
    // A clock that goes back a little, or a player who travels, gets no second new day: a day's end stays as it was
    // noted until it has passed. One that is further away than any day is long was noted by a clock that was wrong.
    const auto isWrong = [&](std::int64_t end) { return end > next + 86400; };
    std::vector<Callback<>> due; // they may register new checks, or clear all
    for (std::size_t i = m_List.size(); i-- > 0;) {
        TimeCountdownMode& check = m_List[i];
        if (check.daily && isWrong(check.timeStamp)) {
            check.timeStamp = next;
        }
        if (!check.target || now < check.timeStamp) {
            continue;
        }
        due.push_back(check.callBack);
        if (check.daily) {
            check.timeStamp = next;
        } else {
            m_List.erase(m_List.begin() + static_cast<std::ptrdiff_t>(i));
        }
    }
    if (now >= _24TimeStamp || isWrong(_24TimeStamp)) {
        _24TimeStamp = next;
        SavedTexts::Instance().Set(timeKey, std::to_string(next));
    }
    for (const Callback<>& callBack : due) {
        callBack();
    }
}

} // namespace cafe

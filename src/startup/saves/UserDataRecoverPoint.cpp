/*
 * Lets points come back by the clock, without a timer: the time since the last recovery is divided
 * by the seconds a point takes. UpdateInfo does this, adds the points and moves the timestamp on.
 * ReleasePoint and AddCurrentValue change only the count, and leave it to the next UpdateInfo to
 * start or stop the clock. The two countdowns read the same timestamp and add no points.
 */
#include "startup/saves/UserDataRecoverPoint.h"

#include "core/LLog.h"
#include "core/Saturating.h"
#include "engine/time/Clock.h"
#include "startup/GameDataManager.h"

#include <algorithm>
#include <cmath>

namespace cafe {
namespace {

using Points = IUserDataRecoverPointByTime;

// A count of 4.9999995 is enough for 5.
constexpr double DOUBLE_ERROR = 1e-6; // points are counted in fractions here and there
constexpr float intervalTimeSave = 5;
constexpr int kUnknown = std::numeric_limits<int>::max();

bool Has(const Points& points, float count) {
    return static_cast<double>(points.GetCurrentValue()) + DOUBLE_ERROR >= static_cast<double>(count);
}
void Hold(Points& points, float count) {
    // Caps at what can be held, which may be more than what comes back by itself.
    points.SetCurrentValue(std::min(count, points.GetStoreMax()));
}
std::int64_t Cycle(const Points& points) {
    // Fractions of a second are dropped: 90.5 becomes 90. A negative cycle becomes 0.
    return std::max<std::int64_t>(0, static_cast<std::int64_t>(points.GetRecoverCycle()));
}

// Of points that were spent a moment ago the clock still stands; it starts now.
std::int64_t LastRecover(const Points& points, std::int64_t now) {
    return points.GetLastRecoverTimestamp() == Points::kFull ? now : points.GetLastRecoverTimestamp();
}

int ToInt(std::int64_t seconds) {
    return static_cast<int>(std::clamp<std::int64_t>(seconds, std::numeric_limits<int>::min(), kUnknown));
}

} // namespace

void UserDataRecoverPointByTimeExtendMethods::UpdateInfo(Points& userData) {
    if (Has(userData, userData.GetRecoverMax())) {
        Hold(userData, userData.GetCurrentValue());
        const std::int64_t last = userData.GetLastRecoverTimestamp();
        // The check lets a full record be saved once, when its clock stops, and not at every look.
        if (last != 0 && last != Points::kFull) {
            userData.SetLastRecoverTimestamp(Points::kFull);
            userData.SaveData();
        }
        return;
    }
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    std::int64_t last = userData.GetLastRecoverTimestamp();
    // This also catches kFull, which is later than any time: after points were spent, the first
    // look starts the clock here.
    if (last > now || last <= 0) {
        last = now;
    }
    const std::int64_t cycle = Cycle(userData);
    // Rounded up, so 2.5 missing points take 3 to fill. The tolerance keeps 2.0000001 from
    // becoming 3.
    const auto missing = static_cast<std::int64_t>(
        std::ceil(static_cast<double>(userData.GetRecoverMax() - userData.GetCurrentValue()) - DOUBLE_ERROR));
    // With 5 missing, a cycle of 60 and 150 seconds gone, 2 points are back. The timestamp moves
    // by 120 only, and the other 30 seconds count towards the next point. A cycle of 0 gives all
    // back at once.
    const std::int64_t back = cycle > 0 ? std::min(missing, (now - last) / cycle) : missing;
    userData.SetLastRecoverTimestamp(last + back * cycle);
    Hold(userData, userData.GetCurrentValue() + static_cast<float>(back));
    if (back > 0) {
        userData.SaveData();
    }
}

void UserDataRecoverPointByTimeExtendMethods::GoOnAfterWrongClock(Points& userData) {
    std::int64_t now = 0;
    const std::int64_t last = userData.GetLastRecoverTimestamp();
    if (last != Points::kFull && GameDataManager::GetServerTimeStamp(now) && last > now) {
        // UpdateInfo sets the timestamp to now but saves only when a point came back, hence the
        // save that follows.
        UpdateInfo(userData);
        userData.SaveData();
    }
}

bool UserDataRecoverPointByTimeExtendMethods::AddCurrentValue(Points& userData, float appendValue) {
    if (appendValue <= 0) {
        LLog::e("", Format("AddCurrentValue参数错误 appendValue={}", appendValue));
        return false;
    }
    Hold(userData, userData.GetCurrentValue() + appendValue);
    return true;
}

bool UserDataRecoverPointByTimeExtendMethods::CanReleasePoint(const Points& userData, float need) {
    return Has(userData, need);
}

bool UserDataRecoverPointByTimeExtendMethods::ReleasePoint(Points& userData, float need) {
    if (!Has(userData, need)) {
        return false;
    }
    // The timestamp isn't touched, so a cycle that is already running keeps its progress.
    userData.SetCurrentValue(userData.GetCurrentValue() - need);
    userData.SaveData();
    return true;
}

int UserDataRecoverPointByTimeExtendMethods::RecoverTimeRemain(Points& userData) {
    std::int64_t now = 0;
    if (Has(userData, userData.GetRecoverMax())) {
        return 0;
    }
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return kUnknown;
    }
    float& tempTime = Instance().tempTime_;
    // Starts at 0, so the first call saves at once. Later ones take Delta off until
    // intervalTimeSave is used up.
    if (tempTime <= 0) {
        userData.SaveData();
        tempTime = intervalTimeSave;
    }
    tempTime -= engine::Clock::Get().Delta();
    // With the last point at 1000, a cycle of 60 and now 1045, 15 are left. An overdue point gives
    // 0 until UpdateInfo adds it.
    return ToInt(std::max<std::int64_t>(0, Minus(Plus(LastRecover(userData, now), Cycle(userData)), now)));
}

int UserDataRecoverPointByTimeExtendMethods::RecoverFullTimeRemain(const Points& userData) {
    const float missing = userData.GetRecoverMax() - userData.GetCurrentValue();
    std::int64_t now = 0;
    if (missing <= 0) {
        return 0;
    }
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return kUnknown;
    }
    // With 3 missing and a cycle of 60 that makes 180 seconds from the last recovery, less what
    // has passed since.
    const auto whole = static_cast<std::int64_t>(missing * userData.GetRecoverCycle());
    return ToInt(Minus(Plus(LastRecover(userData, now), whole), now));
}

} // namespace cafe

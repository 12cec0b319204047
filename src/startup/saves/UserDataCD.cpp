/*
 * Starts, measures, shortens and ends pauses, working on the record only through its interface and
 * saving it after a change. What is kept is the moment of the end; the rest is worked out anew
 * from the server's time. SetIntoCD and GetCDTimeRemain share Left for this, so both agree on when
 * a pause is over.
 */
#include "startup/saves/UserDataCD.h"

#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "core/Saturating.h"
#include "startup/GameDataManager.h"

#include <algorithm>
#include <limits>

namespace cafe {
namespace {

constexpr int kUnknownRemain = std::numeric_limits<int>::max();

bool IsThere(const IUserDataCD* userData) {
    if (userData == nullptr) {
        LLog::e("", "Null UserData");
    }
    return userData != nullptr;
}

// In seconds. What lies further ahead than any pause is long was noted under a wrong clock, and nobody waits for it.
std::int64_t Left(const IUserDataCD& pause, std::int64_t now) {
    // 2,592,000 seconds. An end one second beyond that counts as no pause, as does one that has
    // passed.
    constexpr std::int64_t kLongest = 30 * 86'400;
    const std::int64_t left = Minus(pause.GetCompleteTimestamp(), now);
    return left <= kLongest ? std::max<std::int64_t>(0, left) : 0;
}

} // namespace

bool UserDataCDExtendMethod::SetIntoCD(IUserDataCD* userData, std::int64_t cdRecoverCycle) {
    std::int64_t now = 0;
    if (!IsThere(userData)) {
        return false;
    }
    if (!GameDataManager::GetServerTimeStamp(now)) {
        LLog::e("", "获取服务器时间失败,未能设置CD");
        return false;
    }
    if (Left(*userData, now) > 0) {
        LLog::e("", Format("正处于冷却中，不应该设置冷却：完成时间 {}, 大于当前时间 {}",
                           userData->GetCompleteTimestamp(), now));
        return false;
    }
    // The length is written back, so that a later call with 0 repeats it. With 60 kept and 0 given
    // at 1000, the pause ends at 1060.
    const std::int64_t cycle = cdRecoverCycle > 0 ? cdRecoverCycle : userData->GetCDRecoverCycle();
    userData->SetCDRecoverCycle(cycle);
    userData->SetCompleteTimestamp(Plus(now, cycle));
    userData->SaveData();
    return true;
}

int UserDataCDExtendMethod::GetCDTimeRemain(IUserDataCD* userData) {
    std::int64_t now = 0;
    if (!IsThere(userData) || userData->GetCDRecoverCycle() <= 0) {
        return 0;
    }
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return kUnknownRemain;
    }
    // With an end at 1100, a cycle of 60 and the clock put back to 900, 200 seconds would be left.
    // The answer is 60, and the end moves to 960.
    const std::int64_t left = std::min(Left(*userData, now), userData->GetCDRecoverCycle());
    if (Minus(userData->GetCompleteTimestamp(), now) > left) { // or the rest would come back later
        userData->SetCompleteTimestamp(Plus(now, left));
        userData->SaveData();
    }
    // Fits an int, as Left gives 30 days at most, and so can't be mistaken for kUnknownRemain.
    return static_cast<int>(left);
}

std::string UserDataCDExtendMethod::ToMinSecond(int timeRemain) {
    return timeRemain == kUnknownRemain ? "--:--" : ExtendMethods::ToMinSecond(timeRemain);
}

void UserDataCDExtendMethod::SetClearnCD(IUserDataCD* userData) {
    if (IsThere(userData)) {
        // Needs no clock. The length stays, for the next pause to take over.
        userData->SetCompleteTimestamp(0);
        userData->SaveData();
    }
}

void UserDataCDExtendMethod::SetReleaseCD(IUserDataCD* userData, int release) {
    if (!IsThere(userData)) {
        return;
    }
    if (release < 0) {
        LLog::e("", Format("扣除CD填了负数 {}", release));
        release = 0;
    }
    // The end may fall before now; Left then answers 0.
    userData->SetCompleteTimestamp(Minus(userData->GetCompleteTimestamp(), release));
    userData->SaveData();
}

} // namespace cafe

/*
 * Turns the kept end of a benefit into seconds left and back, against the server's time.
 * AddDurationTime goes through both other functions, so the limit is applied before and after the
 * addition.
 */
#include "startup/saves/UserDataDuration.h"

#include "core/Saturating.h"
#include "startup/GameDataManager.h"

#include <algorithm>
#include <cmath>

namespace cafe {

std::int64_t UserDataDurationExtendMethods::GetDuration(IUserDataDuration& data) {
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return 0;
    }
    const double limit = data.GetMaxBenefitTimeLimit();
    // With a limit of 3600 and 5000 seconds left, the end moves to now + 3600 and is saved at
    // once.
    if (static_cast<double>(Minus(data.GetBenefitEndTimestamp(), now)) > limit) {
        data.SetBenefitEndTimestamp(now + static_cast<std::int64_t>(limit));
        data.SaveData();
    }
    return std::max<std::int64_t>(0, Minus(data.GetBenefitEndTimestamp(), now));
}

void UserDataDurationExtendMethods::SetDuration(IUserDataDuration& data, std::int64_t value, bool saveData) {
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    const double left = std::min<double>(data.GetMaxBenefitTimeLimit(), static_cast<double>(value));
    data.SetBenefitEndTimestamp(now + static_cast<std::int64_t>(std::abs(left)));
    if (saveData) {
        data.SaveData();
    }
}

void UserDataDurationExtendMethods::AddDurationTime(IUserDataDuration& data, std::int64_t appenValue) {
    // A benefit that has run out counts as 0, so the added time begins now.
    SetDuration(data, Plus(GetDuration(data), appenValue));
}

} // namespace cafe

/*
 * Keeps the end of double pay through changes of the clock. An end that is moved forward in time
 * is remembered beside the new one, and counts again as soon as it is within the limit. Once a
 * second NoticeEnd looks whether that memory can be dropped.
 */
#include "hall/boosts/ExtraCoinsUserData.h"

#include "config/tables/GameSettings.h"
#include "core/Saturating.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(ExtraCoinsUserData);
AT_MOMENT(EachSecond, [] { GameDataManager::Record<ExtraCoinsUserData>().NoticeEnd(); });

std::int64_t ExtraCoinsUserData::GetBenefitEndTimestamp() const {
    // Say the limit is 3600 and the earlier end 10000. At 1000 there would be 9000 left, so only
    // the cut end counts; at 8000 there are 2000 left, and the earlier end is valid again.
    const std::int64_t left = Minus(endBeforeCut, GameDataManager::NowTimeStamp());
    const bool isPossible = left <= GameDataManager::GameSetting().extraccoinstimelimit();
    return isPossible ? std::max(benefitEndTimestamp, endBeforeCut) : benefitEndTimestamp;
}

void ExtraCoinsUserData::SetBenefitEndTimestamp(std::int64_t value) {
    if (value < benefitEndTimestamp) {
        endBeforeCut = std::max(endBeforeCut, benefitEndTimestamp); // the clock may go further back each time
    }
    benefitEndTimestamp = value;
}

void ExtraCoinsUserData::NoticeEnd() {
    constexpr std::int64_t kInSight = 60; // seconds; after a longer pause the clock may have been put right
    std::int64_t now = 0;
    if (endBeforeCut == 0 || !GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    const std::int64_t past = Minus(now, benefitEndTimestamp);
    // Only the first 60 seconds after the end count, 0 to 59, and only if the remembered end isn't
    // the one in force.
    if (past >= 0 && past < kInSight && GetBenefitEndTimestamp() == benefitEndTimestamp) {
        endBeforeCut = 0;
        SaveData();
    }
}

float ExtraCoinsUserData::GetMaxBenefitTimeLimit() const {
    return static_cast<float>(GameDataManager::GameSetting().extraccoinstimelimit());
}

void ExtraCoinsUserData::AddTimeByAds() {
    UserDataDurationExtendMethods::AddDurationTime(*this, GameDataManager::GameSetting().extraccoinsaddtimebyads());
}

} // namespace cafe

#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataDuration.h"

namespace cafe {

// Until when guests pay twice as much for playing.
struct ExtraCoinsUserData final : BaseUserData<ExtraCoinsUserData>, IUserDataDuration {
    std::int64_t benefitEndTimestamp = 0; // unix seconds
    // A clock that is behind cuts the end to what is possible then. This is the one before, which counts again when the
    // clock is right.
    std::int64_t endBeforeCut = 0;

    std::int64_t GetBenefitEndTimestamp() const override;
    void SetBenefitEndTimestamp(std::int64_t value) override;
    float GetMaxBenefitTimeLimit() const override;
    void SaveData() override { AnyUserData::SaveData(); }

    void AddTimeByAds(); // for a film
    // For each second. Whoever sees the cut end pass has had all his time: a later one that is still too far off came
    // from a clock that was ahead.
    void NoticeEnd();

    RECORD(ExtraCoinsUserData, benefitEndTimestamp, endBeforeCut)
};

} // namespace cafe

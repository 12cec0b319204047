#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataDuration.h"

namespace cafe {

// Until when guests pay twice as much for playing.
struct ExtraCoinsUserData final : BaseUserData<ExtraCoinsUserData>, IUserDataDuration {
    std::int64_t benefitEndTimestamp = 0; // unix seconds

    std::int64_t GetBenefitEndTimestamp() const override { return benefitEndTimestamp; }
    void SetBenefitEndTimestamp(std::int64_t value) override { benefitEndTimestamp = value; }
    float GetMaxBenefitTimeLimit() const override;
    void SaveData() override { AnyUserData::SaveData(); }

    void AddTimeByAds(); // for a film

    RECORD(ExtraCoinsUserData, benefitEndTimestamp)
};

} // namespace cafe

#pragma once

#include "core/Singleton.h"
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

class ExtraCoinsController final : public Singleton<ExtraCoinsController> {
public:
    bool GetIfBuff() const; // right now

private:
    friend class Singleton<ExtraCoinsController>;
    ExtraCoinsController() = default;
};

} // namespace cafe

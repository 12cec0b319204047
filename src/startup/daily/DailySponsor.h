#pragma once

#include "startup/daily/KeyValueDailyUserDatas.h"
#include "startup/saves/UserDataCD.h"

namespace cafe {

// The pause between two ordinary sponsors.
struct SponsorCDInfo final : IUserDataCD {
    std::int64_t FinishTimestamp = 0;
    std::int64_t CurrentCD = 0;

    std::int64_t GetCompleteTimestamp() const override { return FinishTimestamp; }
    void SetCompleteTimestamp(std::int64_t value) override { FinishTimestamp = value; }
    std::int64_t GetCDRecoverCycle() const override { return CurrentCD; }
    void SetCDRecoverCycle(std::int64_t value) override { CurrentCD = value; }
    void SaveData() override;

    RECORD(SponsorCDInfo, FinishTimestamp, CurrentCD)
};

// The club's sponsors. A new day brings back the free ones and leaves the rest as it is.
struct DailySponsor final : KeyValueDailyUserDatas<DailySponsor> {
    SponsorCDInfo _PublicCDInfo;
    int _FreeTimesRemain = 0;
    int _SpecialSponsorNeedNormal = 0; // ordinary ones until the exclusive offer opens

    void OnPassDay() override;

    RECORD(DailySponsor, _PublicCDInfo, _FreeTimesRemain, _SpecialSponsorNeedNormal, nextDayStamp)
};

} // namespace cafe

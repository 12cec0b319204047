#pragma once

#include <cstdint>

namespace cafe {

// A benefit that lasts for a while: more coins, a skill at work. More time can be added, up to a limit.
class IUserDataDuration {
public:
    virtual ~IUserDataDuration() = default;

    virtual std::int64_t GetBenefitEndTimestamp() const = 0; // unix seconds
    virtual void SetBenefitEndTimestamp(std::int64_t value) = 0;
    virtual float GetMaxBenefitTimeLimit() const = 0; // seconds that may be left at most
    virtual void SaveData() = 0;
};

// While the game's clock isn't agreed on, nothing is left and nothing changes.
struct UserDataDurationExtendMethods {
    // Whole seconds. What is above the limit (which may have become lower) is cut off.
    static std::int64_t GetDuration(IUserDataDuration& data);
    static void SetDuration(IUserDataDuration& data, std::int64_t value, bool saveData = true);
    static void AddDurationTime(IUserDataDuration& data, std::int64_t appenValue);
};

} // namespace cafe

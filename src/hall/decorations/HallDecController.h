#pragma once

#include "core/Singleton.h"

#include <cstdint>

namespace cafe {

enum class AffectTypeEnum;

// What all decorations together make of the hall, and a few questions about it.
class HallDecController final : public Singleton<HallDecController> {
public:
    // The sum of one kind of effect over everything the player owns, used or not.
    static std::int64_t GetPurchasedAwardTotal(AffectTypeEnum affect);

    // The line at the bar: how long it is, how long it may be, and from when on no more people are drawn in.
    static int GetCurrentBarCounterQueueCount();
    static int GetBarCounterQueueCountMax();
    static int GetBarCounterIgnoreAutoCustomerWhenQueueCount();

    // New guests turn round at the bar.
    static bool IsSmelly();
    // Half of them say something.
    static bool CheckCustomerWillChat();

private:
    friend class Singleton<HallDecController>;
    HallDecController() = default;
};

} // namespace cafe

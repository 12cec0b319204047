#pragma once

#include "core/GameBase.h"

namespace cafe {

struct OnAppAFKArgs;

// Schedules the notifications when the player leaves, and takes them back when he returns.
class LocalNotificationObserver final : public BaseObserver {
public:
    void Init() override;
    void Clear() override;

    // Seconds until that time of day, so many days from today, by the device's clock; -1 when no day has such a time.
    static std::int64_t GetOrderTime(int offsetDay, int orderHour, int orderMin);

private:
    void OnAFK(const OnAppAFKArgs& args);
};

} // namespace cafe

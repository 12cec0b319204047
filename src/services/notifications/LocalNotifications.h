#pragma once

#include "core/Singleton.h"

#include <optional>

namespace cafe {

// Notifications as a desktop has them: a list in memory. One that is due while the window is put away stands in the
// window's title, and who then comes back has tapped it.
class LocalNotifications final : public Singleton<LocalNotifications> {
public:
    static constexpr bool kOutlivesGame = true;

    struct Notification {
        int id = 0;
        std::int64_t due = 0; // by the device's calendar
        std::string title, message;
    };

    // It replaces an earlier one with that id.
    void SendNotification(int id, int delaySeconds, std::string title, std::string message);
    void SendTestNotification();
    void CancelNotification(int id);
    void ClearNotifications();
    Listeners<int> OnNotificationClick;

    // The player's choice, kept on this device. They are off until he turns them on.
    static bool IsAllowed();
    static void SetAllowed(bool isAllowed);

    const std::vector<Notification>& Scheduled() const { return scheduled_; } // the next one first
    const std::optional<Notification>& Shown() const { return shown_; }

    void OnSingletonInit() override;

private:
    void ShowWhatIsDue();
    void TakeDown();

    std::vector<Notification> scheduled_;
    std::optional<Notification> shown_;
};

} // namespace cafe

#include "services/notifications/LocalNotifications.h"

#include "config/LanguageManager.h"
#include "core/KeyValueTools.h"
#include "engine/Engine.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace cafe {
namespace {

constexpr std::string_view kAllowedKey = "NotificationsAllowed";

} // namespace

void LocalNotifications::OnSingletonInit() {
    engine::Engine::Get().whileAway.Add(this, &LocalNotifications::ShowWhatIsDue);
}

bool LocalNotifications::IsAllowed() {
    return KeyValueTools::GetInt(kAllowedKey) == 1;
}
void LocalNotifications::SetAllowed(bool isAllowed) {
    KeyValueTools::SetInt(kAllowedKey, isAllowed ? 1 : 0);
}

void LocalNotifications::SendNotification(int id, int delaySeconds, std::string title, std::string message) {
    std::erase_if(scheduled_, [id](const Notification& each) { return each.id == id; });
    const std::int64_t due = engine::Clock::Get().Utc() + delaySeconds;
    scheduled_.insert(std::ranges::upper_bound(scheduled_, due, {}, &Notification::due),
                      {id, due, std::move(title), std::move(message)});
}

// Nothing waits for a player who has said no: he would get it long after, when he says yes.
void LocalNotifications::SendTestNotification() {
    if (IsAllowed()) {
        SendNotification(0, 1, ExtendMethods::ToLanguage("UI_FuncButton_Notification"),
                         ExtendMethods::ToLanguage("UI_Notification_Test"));
    }
}

void LocalNotifications::CancelNotification(int id) {
    std::erase_if(scheduled_, [id](const Notification& each) { return each.id == id; });
    if (shown_ && shown_->id == id) {
        TakeDown();
    }
}

void LocalNotifications::ClearNotifications() {
    scheduled_.clear();
    if (shown_) {
        const int id = shown_->id;
        TakeDown();
        OnNotificationClick(id);
    }
}

void LocalNotifications::ShowWhatIsDue() {
    while (!scheduled_.empty() && scheduled_.front().due <= engine::Clock::Get().Utc()) {
        if (IsAllowed()) {
            shown_ = scheduled_.front();
            engine::Engine::Get().SetNotice(shown_->title + " · " + shown_->message);
        }
        scheduled_.erase(scheduled_.begin());
    }
}

void LocalNotifications::TakeDown() {
    shown_.reset();
    engine::Engine::Get().SetNotice("");
}

} // namespace cafe

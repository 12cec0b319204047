#include "services/notifications/MLocalNotificationManager.h"

#include "api/Branches.h"
#include "api/Notifications.h"
#include "config/LanguageManager.h"
#include "config/tables/LocalNotificationCfgs.h"
#include "core/LLog.h"
#include "platform/Platform.h"
#include "platform/Tools.h"
#include "services/analytics/MStatistics.h"
#include "services/notifications/LocalNotifications.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/TempUserData.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"
#include "ui/redpoint/RedPointManager.h"
#include "ui/widgets/UINotification.h"

#include <limits>

namespace cafe {
namespace {

struct NotificationAnswers final : api::Notifications {
    bool IsOffered() const override { return !MLocalNotificationManager::Instance().GetIsOpenNotification(); }
};
ANSWERS(Notifications, NotificationAnswers);

} // namespace

AT_MOMENT(Prepare, [] { MLocalNotificationManager::Instance().Init(); });

void MLocalNotificationManager::Init() {
    LocalNotifications::Instance().OnNotificationClick.Add(this, &MLocalNotificationManager::OnClickNotification);
}

void MLocalNotificationManager::OnClickNotification(int id) {
    MStatistics::OnClickNotification(id);
}

// ---- sending

void MLocalNotificationManager::Add(std::string_view configID, std::optional<std::int64_t> delay) {
    if (const LocalNotificationCfg* const config = GameDataManager::LocalNotificationCfgs().FindConfig(configID)) {
        Add(*config, delay);
    }
}

void MLocalNotificationManager::Add(const LocalNotificationCfg& config, std::optional<std::int64_t> delay) {
    // The largest int is what a cool-down answers while nobody knows the time.
    const std::int64_t seconds = delay.value_or(config.delay());
    if (seconds < 1 || seconds >= std::numeric_limits<int>::max()) {
        return;
    }
    LocalNotifications::Instance().SendNotification(config.intid(), static_cast<int>(seconds),
                                                    ExtendMethods::ToLanguage(config.title()),
                                                    ExtendMethods::ToLanguage(config.content()));
}

void MLocalNotificationManager::RemoveAll() {
    LocalNotifications::Instance().ClearNotifications();
}

void MLocalNotificationManager::SendFakerNotifi() {
    LocalNotifications::Instance().SendTestNotification();
}
void MLocalNotificationManager::RmFakerNotifi() {
    LocalNotifications::Instance().CancelNotification(0);
}

// ---- asking for them

bool MLocalNotificationManager::GetIsOpenNotification() const {
    return Platform::IsRuntimeAndroid() ? Tools::IsNotificationOpen() : LocalNotifications::IsAllowed();
}

void MLocalNotificationManager::TurnToNotificationSetting() {
    if (Platform::IsRuntimeAndroid()) {
        Tools::OpenNotificationSetting();
    } else {
        LocalNotifications::SetAllowed(true); // a desktop has no such page
        if (const UIManager* const root = UIManager::Instance(); root != nullptr && root->UINotification) {
            root->UINotification->Add({.id = "", .centerText = ExtendMethods::ToLanguage("UI_Notification_How")});
        }
    }
}

void MLocalNotificationManager::OpenNotificationPop() {
    Log::i("==通知-OpenNotificationPop");
    PopManager::Instance().Open(PopName::Pop_OpenNotification);
}
void MLocalNotificationManager::OpenNotificationPop2() {
    Log::i("==通知-OpenNotificationPop2");
    PopManager::Instance().Open(PopName::Pop_OpenNotification);
}

void MLocalNotificationManager::CheckAutoPopAtFirst() {
    if (api::Branches::Get().IsOnShow() || GetIsOpenNotification() || GetLocalData(kAutoPopKey)) {
        return;
    }
    Log::i("==自动打开通知界面");
    OpenNotificationPop();
    SetLocalData(kAutoPopKey, true);
}

void MLocalNotificationManager::SetAllRedPoint(bool isOn) {
    for (const RedPointGroup group : {RedPointGroup::FloatTag, RedPointGroup::LocalNotificationClick}) {
        RedPointManager::Instance().Boradcast(group, RedPointManager::CONDITION_ANY, isOn);
    }
}

bool MLocalNotificationManager::GetLocalData(std::string_view key) {
    return !GameDataManager::Record<TempUserData>().Get(key).empty();
}
void MLocalNotificationManager::SetLocalData(std::string_view key, bool isOn) {
    GameDataManager::Record<TempUserData>().Set(key, isOn ? "1" : "");
}

} // namespace cafe

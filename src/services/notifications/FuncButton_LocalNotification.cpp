#include "services/notifications/FuncButton_LocalNotification.h"

#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "services/notifications/MLocalNotificationManager.h"

namespace cafe {

COMPONENT(FuncButton_LocalNotification);

void FuncButton_LocalNotification::Started() {
    FuncButton::Started();
    m_Text->SetText(ExtendMethods::ToLanguage("UI_FuncButton_Notification"));
}

void FuncButton_LocalNotification::OnClickButton() {
    Log::i("==点击按钮打开通知弹框");
    MLocalNotificationManager::Instance().OpenNotificationPop2();
}

} // namespace cafe

/*
 * Shows the sound switch and the agreements, with a banner while the pop is open. Opened notes
 * whether notifications were allowed and Closed asks again, so a yes given in between earns the
 * present.
 */
#include "mainview/Pop_Settings.h"

#include "api/Adverts.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "mainview/Pop_OpenNotification.h"
#include "platform/consent/UserPermission.h"
#include "services/notifications/MLocalNotificationManager.h"
#include "ui/widgets/FuncButtons.h"

namespace cafe {

COMPONENT(Pop_Settings);

void Pop_Settings::Created() {
    PopBase::Created();
    m_Sound->onChanged.Add(this, &Pop_Settings::SwitchSound);
}

void Pop_Settings::Opened() {
    PopBase::Opened();
    api::Adverts::Get().ShowBanner_H5();
    m_Sound->SetOn(MAudioManager::Instance().SoundIsOpen());
    // Taken afresh at each opening: false here and true in Closed means a new yes.
    hadNotifications_ = MLocalNotificationManager::Instance().GetIsOpenNotification();
}

void Pop_Settings::Closed() {
    PopBase::Closed();
    api::Adverts::Get().HideBanner_H5();
    // The offer of a present for them goes with the first yes.
    if (!hadNotifications_ && MLocalNotificationManager::Instance().GetIsOpenNotification()) {
        // No check for an earlier present is needed, as GivePresent makes it itself.
        Pop_OpenNotification::GivePresent();
    }
}

void Pop_Settings::SwitchSound(bool isOn) {
    FuncButton_Audio::SetToggleSound(isOn);
}

void Pop_Settings::ShowTerms() {
    AgreementPages::ShowTerms("");
}
void Pop_Settings::ShowPrivacy() {
    AgreementPages::ShowPrivacy("");
}

} // namespace cafe

/*
 * Ties a Toggle to the permission for notifications: each showing reads it into the Toggle, each
 * change of the Toggle writes it back.
 */
#include "services/notifications/NotificationSwitch.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/Toggle.h"
#include "services/notifications/LocalNotifications.h"
#include "ui/widgets/FloatPannel.h"

namespace cafe {

COMPONENT(NotificationSwitch);

void NotificationSwitch::Created() {
    GameBase::Created();
    GetNode().Get<engine::Toggle>()->onChanged.Add(this, &NotificationSwitch::Switched);
}

void NotificationSwitch::Shown() {
    GameBase::Shown();
    // The permission may have changed while the node was hidden.
    GetNode().Get<engine::Toggle>()->SetOn(LocalNotifications::IsAllowed());
}

void NotificationSwitch::Switched(bool isOn) {
    LocalNotifications::SetAllowed(isOn);
    FloatPannel::UpdateAllButtonVisible(); // it stays open behind the settings
}

} // namespace cafe

/*
 * Builds a settings panel from its prefab and keeps it only while some pop is open. The caller's
 * callback waits in the panel until it closes. The switch copies the stored permission into its
 * Toggle at each showing and writes the player's changes straight back.
 */
#include "services/notifications/NotificationSettings.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/Toggle.h"
#include "services/notifications/LocalNotifications.h"
#include "startup/AssetBundleManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/widgets/FloatPannel.h"

namespace cafe {

COMPONENT(NotificationSettings);
COMPONENT(NotificationSwitch);

void NotificationSettings::Open(Callback<> onClosed) {
    engine::Node* const node =
        AssetBundleManager::Instance().MakeNode("prefabs", "NotificationSettings", UIManager::StackPopParent());
    if (node != nullptr) {
        node->Get<NotificationSettings>()->onClosed_ = std::move(onClosed);
        node->SetActive(true);
    }
}

// It doesn't outlast the pop that asked for it: a tutorial may close that, or the game begin anew.
void NotificationSettings::Step() {
    if (!PopManager::Instance().HasOpenedPop()) {
        Close();
    }
}

// The callback lives in a component of this node, so it has to run before the node is destroyed;
// hiding comes first, so the caller already finds the panel gone from view.
void NotificationSettings::Close() {
    GetNode().SetActive(false);
    onClosed_();
    GetNode().Destroy();
}

void NotificationSwitch::Created() {
    GameBase::Created();
    GetNode().Get<engine::Toggle>()->onChanged.Add(this, &NotificationSwitch::Switched);
}

void NotificationSwitch::Shown() {
    GameBase::Shown();
    GetNode().Get<engine::Toggle>()->SetOn(LocalNotifications::IsAllowed());
}

void NotificationSwitch::Switched(bool isOn) {
    LocalNotifications::SetAllowed(isOn);
    FloatPannel::UpdateAllButtonVisible(); // it stays open behind the settings
}

} // namespace cafe

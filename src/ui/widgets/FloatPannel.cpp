/*
 * Opens and closes a side panel by animation, with a mask button that closes it. Turn keeps the
 * state and picks the animation; before opening, it also refreshes the notification button and
 * tells the listeners in the panel. The animated node is active only from the start of an opening
 * until PutAway.
 */
#include "ui/widgets/FloatPannel.h"

#include "api/Notifications.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"
#include "platform/Tools.h"

namespace cafe {

COMPONENT(FloatPannel);

void FloatPannel::Created() {
    GameBase::Created();
    MaskButton->onClick.Add(this, &FloatPannel::Close);
    MaskButton->GetNode().SetActive(false);
    // Starts closed without playing TurnOff, which matches `isOn_` being false.
    PutAway();
}

void FloatPannel::Shown() {
    GameBase::Shown();
    if (m_VerText) {
        const std::string& version = Tools::GetAppVersion(); // a desktop tells none
        m_VerText->GetNode().SetActive(!version.empty());
        m_VerText->SetText(version + "_" + Tools::GetAppVersionCode());
    }
}

void FloatPannel::Turn(bool isOn) {
    isOn_ = isOn;
    // On closing, the mask is gone at once, while TurnOff still has to play.
    MaskButton->GetNode().SetActive(isOn);
    if (isOn) {
        // PutAway has switched this node off, so it must be active again before TurnOn plays.
        Animator->GetNode().SetActive(true);
        CheckButtonVisible();
        for (auto* const listener : GetNode().GetAllBelow<IFloatPanelListener>(true)) {
            listener->BeforeTurnOn();
        }
    }
    Animator->Play(isOn ? "TurnOn" : "TurnOff");
}

void FloatPannel::PutAway() {
    Animator->GetNode().SetActive(false);
}

void FloatPannel::CheckButtonVisible() {
    if (m_LocalNotificationButton) {
        m_LocalNotificationButton->SetActive(api::Notifications::Get().IsOffered());
    }
}

void FloatPannel::UpdateAllButtonVisible() {
    for (FloatPannel* const panel : engine::Scene::Get().Root().GetAllBelow<FloatPannel>()) {
        panel->CheckButtonVisible();
    }
}

} // namespace cafe

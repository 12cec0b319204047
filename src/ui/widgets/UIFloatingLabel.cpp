/*
 * Opens and closes a bubble by scaling its node, on a tap or once by itself. Started hides the
 * bubble and may open it if the saved record has no entry under the given key; Step closes it at
 * the next press. All changes go through ToggleVisileAnim, which also notes the frame.
 */
#include "ui/widgets/UIFloatingLabel.h"

#include "engine/anim/Moves.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"

namespace cafe {

COMPONENT(UIFloatingLabel);

using engine::Ease;

void UIFloatingLabel::Created() {
    GameBase::Created();
    GetNode().GetOrAdd<engine::Button>().onClick.Add(this, &UIFloatingLabel::OnClickButton);
}

void UIFloatingLabel::Started() {
    GameBase::Started();
    m_ShowOnClick->SetActive(false);
    TryAutoShow();
}

void UIFloatingLabel::TryAutoShow() {
    if (m_AutoShowIfKeyNotSave.empty()) {
        return;
    }
    auto& kept = GameDataManager::Record<TempUserData>();
    if (kept.Get(m_AutoShowIfKeyNotSave).empty()) {
        kept.Set(m_AutoShowIfKeyNotSave, "1");
        ToggleVisileAnim(true);
    }
}

void UIFloatingLabel::Step() {
    const bool isNew = openedFrame_ == engine::Clock::Get().FrameNumber(); // by this very tap
    if (engine::Input::Get().WentDown() && m_ShowOnClick->IsActive() && !isNew) {
        ToggleVisileAnim(false);
    }
}

void UIFloatingLabel::ToggleVisileAnim(bool isOn) {
    // m_IsOpen is empty until the first call, so that one passes whichever way it goes.
    if (m_IsOpen == isOn) {
        return;
    }
    m_IsOpen = isOn;
    openedFrame_ = engine::Clock::Get().FrameNumber();
    // A closing that is still running must end first: its last step switches the node off and
    // would hide a bubble that has just been opened again.
    engine::CompleteTweens(m_Tween);
    m_ShowOnClick->SetActive(true);
    m_ShowOnClick->SetScale(isOn ? 0 : 1);
    m_Tween = engine::ScaleTo(m_ShowOnClick, isOn ? 1.0F : 0.0F, 0.3F)
                  .Eased(isOn ? Ease::OutBack : Ease::InBack)
                  .OnDone(this, [this, isOn] { m_ShowOnClick->SetActive(isOn); });
}

} // namespace cafe

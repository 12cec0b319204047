#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// Something in the side panel that wants to look after itself before the panel opens.
class IFloatPanelListener {
public:
    virtual void BeforeTurnOn() = 0;

protected:
    ~IFloatPanelListener() = default;
};

// The panel at the side of the main screen, with the doors to everything that is seldom needed.
class FloatPannel final : public GameBase {
public:
    bool IsOn() const { return isOn_; }
    void Turn() { Turn(!isOn_); }
    void Turn(bool isOn);

    // After the player has allowed notifications, or taken that back.
    static void UpdateAllButtonVisible();

    void Created() override;
    void Shown() override;

private:
    void CheckButtonVisible();
    void Close() { Turn(false); }
    void PutAway(); // at the end of TurnOff

    Ref<engine::Animator> Animator; // TurnOn, TurnOff
    Ref<engine::Button> MaskButton; // beside the panel: closes it
    Ref<engine::Node> m_LocalNotificationButton;
    Ref<engine::Text> m_VerText;
    bool isOn_ = false;

    FIELDS(FloatPannel, GameBase, Animator, MaskButton, m_LocalNotificationButton, m_VerText, PutAway)
};

} // namespace cafe

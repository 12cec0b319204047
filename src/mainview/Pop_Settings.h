#pragma once

#include "engine/ui/Toggle.h"
#include "ui/PopBase.h"

namespace cafe {

// Sound, and what the player has agreed to.
class Pop_Settings final : public PopBase {
public:
    void Created() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void SwitchSound(bool isOn);
    void ShowTerms();
    void ShowPrivacy();

    Ref<engine::Toggle> m_Sound;
    bool hadNotifications_ = false; // when it was opened

    FIELDS(Pop_Settings, PopBase, m_Sound, ShowTerms, ShowPrivacy)
};

} // namespace cafe

#pragma once

#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Fills up the time for which the player can speed the hall up, for a film.
class Pop_AddAccel final : public PopBase {
public:
    void Created() override;
    void Shown() override;

private:
    void Watch();
    void AddAccel();

    Ref<PreinstallButton> m_AdsButton;

    FIELDS(Pop_AddAccel, PopBase, m_AdsButton)
};

} // namespace cafe

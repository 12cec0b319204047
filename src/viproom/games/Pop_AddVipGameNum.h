#pragma once

#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Two more plays for a film.
class Pop_AddVipGameNum final : public PopBase {
public:
    static Pop_AddVipGameNum* OpenPop(); // null without its template

    void Created() override;

private:
    void Opened() override;
    void OnClick_AdsButton();

    Ref<PreinstallButton> m_AdsButton;

    FIELDS(Pop_AddVipGameNum, PopBase, m_AdsButton)
};

} // namespace cafe

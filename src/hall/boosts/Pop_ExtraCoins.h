#pragma once

#include "engine/text/Text.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Double pay for a while, for a film.
class Pop_ExtraCoins final : public PopBase {
public:
    // The next time costs nothing: a tutorial shows what it does.
    void SetOnceFreeAds();
    PreinstallButton* AdsButton() const { return m_AdsButton.Get(); }

    void Created() override;

protected:
    void Opened() override;

private:
    void OnClickAds();
    void Grant();

    Ref<PreinstallButton> m_AdsButton;
    Ref<engine::Text> m_ContentText;
    bool m_FreeFlag = false;

    FIELDS(Pop_ExtraCoins, PopBase, m_AdsButton, m_ContentText)
};

} // namespace cafe

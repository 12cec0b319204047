#pragma once

#include "engine/draw/Image.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

// A city's flagship store, before it is the player's: what it needs and costs.
class Pop_SubbranchUnlockCity final : public PopBase {
public:
    void RefreshView(int city, Callback<int> onPurchase, Callback<int> onClickAds);
    UIButton& PurchaseButton() const { return *m_PurchaseButton->GetNode().Get<UIButton>(); }

private:
    Ref<engine::Text> m_NameText;
    Ref<engine::Image> m_Illustraction;
    Ref<UIDescriptionLines> m_Descriptions;
    Ref<PreinstallButton> m_PurchaseButton, m_AdsPurchaseButton;

    FIELDS(Pop_SubbranchUnlockCity, PopBase, m_NameText, m_Illustraction, m_Descriptions, m_PurchaseButton,
           m_AdsPurchaseButton)
};

} // namespace cafe

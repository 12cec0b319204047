/*
 * Holds the panel of a manager who runs a floor: his profile and three buttons, handed out by
 * reference so that the controller can attach its own actions to them.
 */
#pragma once

#include "branches/appointing/ShopManagerProfile.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// The manager who runs a floor.
class SubbranchPlacingShopManagerView final : public GameBase {
public:
    void RefreshView(const SubbranchPlacingShopManagerUserDataArgs& placing);
    // The getters dereference their fields, so these must be set before anyone asks.
    PreinstallButton& ReplaceButton() const { return *m_Button; }
    PreinstallButton& LevelUpButton() const { return *m_Button2; }
    UIButton& DismissButton() const { return *m_Button3; }

private:
    Ref<ShopManagerProfile> profile_;
    Ref<PreinstallButton> m_Button, m_Button2;
    Ref<UIButton> m_Button3;

    FIELDS(SubbranchPlacingShopManagerView, GameBase, profile_, m_Button, m_Button2, m_Button3)
};

} // namespace cafe

#pragma once

#include "branches/appointing/ShopManagerProfile.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// One of the player's managers, who may get a floor.
class SubbranchShopManagerSelectView final : public GameBase {
public:
    void RefreshView(std::string_view id, int city, int floorIndex);
    PreinstallButton& AppointButton() const { return *m_Button; }

private:
    Ref<ShopManagerProfile> profile_;
    Ref<PreinstallButton> m_Button;
    Ref<engine::Node> m_Tran_Working; // instead of the button: he has a floor already
    Ref<engine::Text> m_Txt_Working;

    FIELDS(SubbranchShopManagerSelectView, GameBase, profile_, m_Button, m_Tran_Working, m_Txt_Working)
};

} // namespace cafe

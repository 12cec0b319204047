#pragma once

#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Another look for the whole hall: had for a film, then switched on and off for as long as it lasts.
class Pop_Skin final : public PopBase {
public:
    static constexpr int kNeedVIP = 150;

    void Created() override;
    void Step() override;

protected:
    void Shown() override;
    void Hidden() override;
    void Opened() override;

private:
    static bool IsUnlocked();
    void UpdateBtnState();
    void Btn_CloseSkin() { LockAdOpenSkin(); }
    void LockAdOpenSkin();
    void GetSkin(const std::string& id);
    void UpdateHallSkinPrefab(const std::string& id, bool flag);

    Ref<PreinstallButton> m_VideoBtn;
    Ref<engine::Node> m_CloseSkinBtn; // in the other's place while the skin is held and off
    Ref<engine::Text> m_ContentText;
    std::string skinID = "Skin1001";
    bool isSwitch_ = false; // the buttons show a skin that is held

    FIELDS(Pop_Skin, PopBase, m_VideoBtn, m_CloseSkinBtn, m_ContentText, skinID, Btn_CloseSkin)
};

} // namespace cafe

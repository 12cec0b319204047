#pragma once

#include "core/GameBase.h"
#include "engine/ui/Button.h"

namespace cafe {

// A page of the shop.
class MenuPageBase : public GameBase {
public:
    bool isOpen = false;

    virtual void Open(int subIndex);
    virtual void Close();
    virtual int SubIndex() const { return 0; } // of the page inside that is shown

    FIELDS(MenuPageBase, GameBase)
};

// Its tab. The template binds its button to Btn_OnClick.
class MenuTableBtn final : public GameBase {
public:
    int m_Index = 0;
    Callback<int> OnClick; // of the owner of all tabs

    void Btn_OnClick();
    void Select() { Show(true); }
    void UnSelect() { Show(false); }

private:
    void Show(bool isSelected);

    Ref<engine::Node> m_OnImg, m_OffImg; // the second one may be missing

    FIELDS(MenuTableBtn, GameBase, m_Index, m_OnImg, m_OffImg, Btn_OnClick)
};

// A page with tabs of its own.
class SubMenuPage_1 : public MenuPageBase {
public:
    void Open(int subIndex) override;
    int SubIndex() const override { return subIndex_; }

    void Created() override;

private:
    void OnTableClick(int index);

    std::vector<Ref<MenuTableBtn>> m_TableBtns;
    std::vector<Ref<MenuPageBase>> m_MenuPages; // one for each tab
    int subIndex_ = 0;

    FIELDS(SubMenuPage_1, MenuPageBase, m_TableBtns, m_MenuPages)
};

} // namespace cafe

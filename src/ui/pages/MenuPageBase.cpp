/*
 * Shop pages that show and hide with their node, and one kind with tabs of its own. A clicked tab
 * lights itself and reports its m_Index; the owner then opens the page that belongs to it and
 * closes the others.
 */
#include "ui/pages/MenuPageBase.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MenuPageBase);
COMPONENT(MenuTableBtn);
COMPONENT(SubMenuPage_1);

void MenuPageBase::Open(int) {
    isOpen = true;
    GetNode().SetActive(true);
}

void MenuPageBase::Close() {
    isOpen = false;
    GetNode().SetActive(false);
}

void MenuTableBtn::Btn_OnClick() {
    if (!OnClick.IsEmpty()) {
        Select();
        OnClick(m_Index);
    }
}

void MenuTableBtn::Show(bool isSelected) {
    if (m_OnImg) {
        m_OnImg->SetActive(isSelected);
    }
    if (m_OffImg) {
        m_OffImg->SetActive(!isSelected);
    }
}

void SubMenuPage_1::Created() {
    MenuPageBase::Created();
    for (const Ref<MenuTableBtn>& tab : m_TableBtns) {
        tab->OnClick = {this, &SubMenuPage_1::OnTableClick};
    }
}

void SubMenuPage_1::Open(int subIndex) {
    MenuPageBase::Open(subIndex);
    // An index out of range, such as -1, shows the page but leaves its tabs as they were.
    if (subIndex >= 0 && subIndex < static_cast<int>(m_TableBtns.size())) {
        m_TableBtns[static_cast<std::size_t>(subIndex)]->Btn_OnClick();
    }
}

void SubMenuPage_1::OnTableClick(int index) {
    subIndex_ = index;
    for (std::size_t i = 0; i < std::min(m_TableBtns.size(), m_MenuPages.size()); ++i) {
        // The tab is found by m_Index, its page by position in the list, so both lists must keep
        // the same order.
        if (m_TableBtns[i]->m_Index == index) {
            m_MenuPages[i]->Open(0);
        } else {
            m_TableBtns[i]->UnSelect();
            m_MenuPages[i]->Close();
        }
    }
}

} // namespace cafe

/*
 * Chooses the shop page to show when the menu opens. SetID has to come before Opened, which uses
 * the wishes once and then clears them. A recent hint from the guide outranks any wish.
 */
#include "ui/pages/Pop_Menu.h"

#include "api/Goods.h"
#include "api/Guide.h"
#include "core/TimeHelper.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Pop_Menu);

void Pop_Menu::Created() {
    PopBase::Created();
    for (const Ref<MenuTableBtn>& tab : m_TableBtns) {
        tab->OnClick = {this, &Pop_Menu::OnTableClick};
    }
}

void Pop_Menu::SetID(std::string_view id) {
    // An earlier wish survives a later call with another id; with both set, OpenFirstPage prefers
    // the VIP one.
    isOpenVipDecPage |= id == "VipDecPage";
    isOpenHallDecPage |= id == "HallDecPage";
}

void Pop_Menu::Opened() {
    PopBase::Opened();
    api::Goods::Get().LiftCurrencies(true); // so that the player sees what he can spend
    OpenFirstPage();
    isOpenVipDecPage = isOpenHallDecPage = false;
}

void Pop_Menu::Closed() {
    PopBase::Closed();
    api::Goods::Get().LiftCurrencies(false);
}

bool Pop_Menu::IsHinted() {
    constexpr std::int64_t kHintSeconds = 2;
    // A hint 2 seconds old still counts, one 3 seconds old doesn't.
    return TimeHelper::GetServerTime_Now() - api::Guide::Get().MenuHintTime() <= kHintSeconds;
}

// A hint is about the second tab, whatever he tapped.
void Pop_Menu::OpenFirstPage() {
    if (IsHinted() && m_TableBtns.size() > 1) {
        m_TableBtns[1]->Btn_OnClick();
    } else if (isOpenVipDecPage) {
        OpenPage(0, 1);
    } else if (isOpenHallDecPage) {
        OpenPage(0, 0);
    } else if (!m_TableBtns.empty()) {
        m_TableBtns[0]->Btn_OnClick();
    }
}

void Pop_Menu::OpenPage(int index, int subIndex) {
    // With nowIndex 0 and SubIndex() 1, OpenPage(0, 1) returns here and nothing is reopened. The
    // page is looked up only when the index equals nowIndex, and at() throws if there is no such
    // page.
    if (index == nowIndex && subIndex == m_MenuPages.at(static_cast<std::size_t>(index))->SubIndex()) {
        return;
    }
    nowIndex = index;
    for (std::size_t i = 0; i < std::min(m_TableBtns.size(), m_MenuPages.size()); ++i) {
        if (m_TableBtns[i]->m_Index == index) {
            m_TableBtns[i]->Select();
            m_MenuPages[i]->Open(subIndex);
        } else {
            m_TableBtns[i]->UnSelect();
            m_MenuPages[i]->Close();
        }
    }
}

} // namespace cafe

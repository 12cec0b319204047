#pragma once

#include "ui/PopBase.h"
#include "ui/pages/MenuPageBase.h"

namespace cafe {

// The shop of the café: a page for each kind of thing to buy, behind tabs.
class Pop_Menu final : public PopBase {
public:
    void OpenPage(int index, int subIndex);
    // Which page it will begin with, said right after it was asked for: "HallDecPage" or "VipDecPage".
    void SetID(std::string_view id) override;

    // A hint has just led the player here.
    static bool IsHinted();

    void Created() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void OnTableClick(int index) { OpenPage(index, 0); }
    void OpenFirstPage();

    std::vector<Ref<MenuTableBtn>> m_TableBtns;
    std::vector<Ref<MenuPageBase>> m_MenuPages; // in the order of their tabs
    int nowIndex = -1;
    bool isOpenVipDecPage = false, isOpenHallDecPage = false;

    FIELDS(Pop_Menu, PopBase, m_TableBtns, m_MenuPages)
};

} // namespace cafe

#pragma once

#include "core/kinds/HallDecorateTypeEnum.h"
#include "ui/pages/MenuPageBase.h"
#include "ui/pages/ScrollViewItem.h"

class HallDecorateCfg;

namespace cafe {

// A page of the shop that lists rows of cards.
class ShopListPage : public MenuPageBase {
public:
    void Open(int subIndex) override;

    const ScrollViewDatas& ProvideDatas() const { return _CfgsList; }
    int GetDatasCount() const { return static_cast<int>(_CfgsList.size()); }

protected:
    // Makes the rows.
    virtual void OnPageSelected() = 0;

    void JumpToRow(int index) { m_ScrollView->JumpTo(index, 0.5F); }

    ScrollViewDatas _CfgsList;

private:
    void OnItemUpdated(int index, engine::Node& row) { IScrollViewItem::Update(row, index, _CfgsList); }

    Ref<engine::RecyclingList> m_ScrollView;
    bool hasRows_ = false;

    FIELDS(ShopListPage, MenuPageBase, m_ScrollView)
};

// The games, four in a row.
class SubMenuPagePCGame final : public ShopListPage {
    void OnPageSelected() override;

    FIELDS(SubMenuPagePCGame, ShopListPage)
};

// The hall's decorations: a row for each place, in the order of the settings.
class Menu_SubPage_SplitPage final : public ShopListPage {
public:
    void BringIntoSight(const HallDecorateCfg& piece); // its row

private:
    void OnPageSelected() override;
    static std::vector<HallDecorateTypeEnum> GetTags();

    FIELDS(Menu_SubPage_SplitPage, ShopListPage)
};

// The VIP room's decorations, its bar first.
class Menu_SubPage_SplitPage2 final : public ShopListPage {
    void OnPageSelected() override;

    FIELDS(Menu_SubPage_SplitPage2, ShopListPage)
};

} // namespace cafe

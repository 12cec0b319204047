#pragma once

#include "ui/pages/MenuPageBase.h"
#include "ui/pages/ScrollViewItem.h"

namespace cafe {

// The shop's page of the staff: all of them, two in a row.
class SubMenuPageStaff final : public MenuPageBase {
public:
    void Open(int subIndex) override;
    int GetDatasCount() const { return static_cast<int>(rows_.size()); }
    engine::RecyclingList& ScrollView() const { return *m_ScrollView; }

    void Shown() override;
    void Hidden() override;

private:
    void OnPageSelected();
    void FillRow(int index, engine::Node& row) { IScrollViewItem::Update(row, index, rows_); }
    void OnStaffLevelUp(const std::string& /*staffID*/) { m_ScrollView->Refresh(); }

    Ref<engine::RecyclingList> m_ScrollView;
    ScrollViewDatas rows_;

    FIELDS(SubMenuPageStaff, MenuPageBase, m_ScrollView)
};

} // namespace cafe

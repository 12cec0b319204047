/*
 * Lists the staff in a recycling list, two ids to a row. The rows are built from the table on the
 * first opening and kept; later level-ups only refresh what is drawn. The level-up listener lives
 * from Shown to Hidden.
 */
#include "characters/staff/screens/SubMenuPageStaff.h"

#include "characters/staff/StaffController.h"
#include "config/tables/StaffCfgs.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubMenuPageStaff);

void SubMenuPageStaff::Open(int subIndex) {
    const bool wasOpen = isOpen;
    MenuPageBase::Open(subIndex);
    // The flag is read before the base call, so opening a page that is already open doesn't bind
    // the list again.
    if (!wasOpen) {
        OnPageSelected();
    }
}

void SubMenuPageStaff::OnPageSelected() {
    if (rows_.empty()) {
        ScrollViewDatas ids;
        for (const StaffCfg& staff : GameDataManager::StaffCfgs().DesList()) {
            ids.emplace_back(staff.id());
        }
        rows_ = ScrollViewSubGroup::ToRows(ids, 2);
    }
    m_ScrollView->Bind(this, &SubMenuPageStaff::FillRow);
    m_ScrollView->SetCount(GetDatasCount());
}

// The shop may open on this page again, with more members than before.
void SubMenuPageStaff::Shown() {
    MenuPageBase::Shown();
    StaffController::Instance().onStaffLevelUp.Add(this, &SubMenuPageStaff::OnStaffLevelUp);
    // Empty rows mean the list may not be bound yet, so there is nothing to refresh.
    if (!rows_.empty()) {
        m_ScrollView->Refresh();
    }
}

void SubMenuPageStaff::Hidden() {
    // Checked because the controller may be gone before the page is hidden.
    if (StaffController::Exists()) {
        StaffController::Instance().onStaffLevelUp.RemoveOwner(this);
    }
    MenuPageBase::Hidden();
}

} // namespace cafe

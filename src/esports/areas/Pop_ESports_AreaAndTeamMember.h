#pragma once

#include "esports/areas/ESports_AreaSelect_SubPage1.h"
#include "esports/areas/ESports_AreaSelect_SubPage2.h"

namespace cafe {

// The club's office: its areas on the first page, its team on the second.
class Pop_ESports_AreaAndTeamMember final : public PopBase {
public:
    // Both open the pop on that page, or turn to it when the pop is open already.
    static void ShowAreas();
    static void ShowMembers();
    static Pop_ESports_AreaAndTeamMember* GetOpen(); // null while it isn't

    ESports_AreaSelect_SubPage1& AreaPage() const { return *_Page1; }
    ESports_AreaSelect_SubPage2& TeamMemberPage() const { return *_Page2; }

protected:
    void Opened() override;
    void Closed() override;

private:
    template <class Page>
    static void Show(Ref<Page> Pop_ESports_AreaAndTeamMember::*page);

    Ref<ESports_AreaSelect_SubPage1> _Page1;
    Ref<ESports_AreaSelect_SubPage2> _Page2;

    FIELDS(Pop_ESports_AreaAndTeamMember, PopBase, _Page1, _Page2)
};

} // namespace cafe

#pragma once

#include "engine/text/Text.h"
#include "esports/areas/AreaSelect_Page2_MemberItem.h"
#include "ui/pages/BaseSubPage.h"

namespace cafe {

// The team, and how strong it is altogether.
class ESports_AreaSelect_SubPage2 final : public BaseSubPage {
public:
    void UpdateInfo();
    // Null: he isn't on show.
    AreaSelect_Page2_MemberItem* GetMemberItem(std::string_view ID) const;

private:
    void OnPageSelected() override { UpdateInfo(); }

    Ref<engine::Text> m_Text;
    std::vector<Ref<AreaSelect_Page2_MemberItem>> _Members; // in the order of the team

    FIELDS(ESports_AreaSelect_SubPage2, BaseSubPage, m_Text, _Members)
};

} // namespace cafe

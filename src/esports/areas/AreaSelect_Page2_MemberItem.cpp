/*
 * Shows one team member on a card and opens his info screen on a click. SetID gives the card and
 * the later click the same member, so it has to come first.
 */
#include "esports/areas/AreaSelect_Page2_MemberItem.h"

#include "engine/templates/ComponentType.h"
#include "esports/members/StackPop_ESports_MemberInfo.h"
#include "esports/members/UITeamMemberInfo.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(AreaSelect_Page2_MemberItem);

void AreaSelect_Page2_MemberItem::Created() {
    GameBase::Created();
    _Button->onClick.Add(this, &AreaSelect_Page2_MemberItem::OnClick);
}

void AreaSelect_Page2_MemberItem::SetID(std::string_view targetID) {
    _ReadID = targetID;
    _InfoCard->SetID(targetID);
}

void AreaSelect_Page2_MemberItem::OnClick() {
    // The ID is handed over only when Open returns a screen.
    if (auto* const pop =
            StackPopManager::Instance().Open<StackPop_ESports_MemberInfo>(StackPopEnum::StackPop_ESports_MemberInfo)) {
        pop->SetID(_ReadID);
    }
}

} // namespace cafe

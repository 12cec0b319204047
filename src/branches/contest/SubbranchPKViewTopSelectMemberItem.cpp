/*
 * Shows one place of the team, where being taken, selected and used are kept apart: SetMember()
 * changes only who stands there.
 */
#include "branches/contest/SubbranchPKViewTopSelectMemberItem.h"

#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchPKViewTopSelectMemberItem);

void SubbranchPKViewTopSelectMemberItem::SetMember(Member member) {
    model_ = std::move(member);
    const bool isTaken = model_ != nullptr;
    nobody_->SetActive(!isTaken);
    m_Icon->GetNode().SetActive(isTaken);
    strengths_->GetNode().SetActive(isTaken);
    if (isTaken) {
        ExtendClass::SetSprite(m_Icon.Get(), model_->iconResName);
        strengths_->Show(*model_);
    }
}

void SubbranchPKViewTopSelectMemberItem::SetSelected(bool isSelected) {
    m_Select->SetActive(isSelected);
}

// Nothing here lowers isUsed_ again, so from now on IsFree() is false, even if SetMember() puts
// somebody else in the place.
void SubbranchPKViewTopSelectMemberItem::SetUsed() {
    isUsed_ = true;
    SetSelected(false);
    m_NotChose->SetActive(true);
}

} // namespace cafe

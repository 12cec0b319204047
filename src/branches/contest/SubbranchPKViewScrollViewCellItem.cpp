/*
 * Fills one row from a shared member and keeps that member, so that a click hands the very same
 * object to whoever listens.
 */
#include "branches/contest/SubbranchPKViewScrollViewCellItem.h"

#include "branches/SubbranchFactory.h"
#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchPKViewScrollViewCellItem);

void SubbranchPKViewScrollViewCellItem::UpdateData(const Member& member) {
    model_ = member;
    ExtendClass::SetSprite(icon_.Get(), member->iconResName);
    rank_->SetPicture(SubbranchFactory::LoadSpriteByRank(static_cast<int>(member->rank)));
    level_->SetText(ExtendMethods::ToLanguage("UI_Level_Format", member->lv));
    ExtendMethods::SetShopManagerName(*name_, member->name, member->rank);
    strengths_->Show(*member);
    // Read once, here: after isSlect changes, the row needs another UpdateData() to show it.
    chosen_->SetActive(member->isSlect);
}

} // namespace cafe

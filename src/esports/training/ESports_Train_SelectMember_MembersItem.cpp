/*
 * Fills one row of the list from which a member is sent to train: name, level, picture and stars
 * come from his config and save, and his id goes on to the button.
 */
#include "esports/training/ESports_Train_SelectMember_MembersItem.h"

#include "config/LanguageManager.h"
#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "esports/members/TeamMemberDataGroup.h"

namespace cafe {

COMPONENT(ESports_Train_SelectMember_MembersItem);

void ESports_Train_SelectMember_MembersItem::SetID(std::string_view memberID) {
    using ExtendMethods::ToLanguage;
    const TeamMemberDataGroup member(memberID);
    // Checked before config and userData are used; otherwise the row stays as it was.
    if (!member.IsEnable()) {
        return;
    }
    _Name->SetText(ToLanguage(member.config->nameid()));
    _Level->SetText(ToLanguage("UI_Level_Format", member.userData->Level));
    ExtendClass::SetSprite(_Icon.Get(), member.config->itemicon());
    _RankImageText->SetText(member.Stars());
    _Button->SetID(memberID);
}

} // namespace cafe

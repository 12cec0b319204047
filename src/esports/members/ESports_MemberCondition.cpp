/*
 * Takes the condition from the row of the member's next level and shows it as a line below a
 * heading, or hides the whole area.
 */
#include "esports/members/ESports_MemberCondition.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "esports/members/TeamMemberDataGroup.h"
#include "goods/conditions/ConditionHelper.h"

namespace cafe {

COMPONENT(ESports_MemberCondition);

void ESports_MemberCondition::SetID(std::string_view memberID) {
    const TeamMemberDataGroup data(memberID);
    const DefaultConditioin condition =
        data.configNextLv != nullptr ? TeamMemberLevels::GetCondition(*data.configNextLv) : DefaultConditioin();
    // Without a next row a default condition goes through the same test as one read from the
    // table, so both cases share one way of hiding.
    const bool hasCondition = !ConditionHelper::IsConditionNull(condition);
    m_ConditionAreaGo->SetActive(hasCondition);
    if (hasCondition) {
        m_ConditionTopicText->SetText(ExtendMethods::ToLanguage("UI_PopMemberInfo_LevelUp_Condition"));
        _AreaLevelUpCondition->SetText({ConditionHelper::ToLine(condition)});
    }
}

} // namespace cafe

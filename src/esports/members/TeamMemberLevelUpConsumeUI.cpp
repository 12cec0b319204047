/*
 * Lists the goods a member's next level takes, under a text for a rank-up or a plain level-up, and
 * hides itself when there are none.
 */
#include "esports/members/TeamMemberLevelUpConsumeUI.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "esports/members/ESportsMemberLevelUpPurchaseOperation.h"

namespace cafe {

COMPONENT(TeamMemberLevelUpConsumeUI);

void TeamMemberLevelUpConsumeUI::SetID(std::string_view memberID) {
    const bool isRankUp = ESportsMemberLevelUpPurchaseOperation(memberID).IsRankUp();
    m_Text->SetText(ExtendMethods::ToLanguage(isRankUp ? "UI_PopESPortsMemberRankUp" : "UI_PopESPortsMemberLevelUp"));
    const TeamMemberDataGroup data(memberID);
    // The costs come from the row he leaves, whereas the rank-up above is read from the one he
    // reaches. Without a row the list is empty and the node is hidden.
    const std::vector<DefaultConsume> costs = data.configCurLv != nullptr
                                                  ? TeamMemberLevels::GetLvUpConsumes(*data.configCurLv)
                                                  : std::vector<DefaultConsume>();
    GetNode().SetActive(!costs.empty());
    m_Goods->SetGoods(costs);
}

} // namespace cafe

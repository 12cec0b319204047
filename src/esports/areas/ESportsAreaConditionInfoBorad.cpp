/*
 * Lists what the next level of an area asks for, one line per condition, and hides the list with
 * its heading when nothing is asked. SetAreaType takes the snapshot that UpdateItem draws from, so
 * after a level-up both have to run again in that order.
 */
#include "esports/areas/ESportsAreaConditionInfoBorad.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/conditions/ConditionHelper.h"

namespace cafe {

COMPONENT(ESportsAreaConditionInfoBorad);

void ESportsAreaConditionInfoBorad::UpdateItem() {
    std::vector<UIDescriptionLinesInfo> lines;
    if (_DataGroup.HasNextState()) {
        for (const DefaultConditioin& condition : ESportsAreaStates::LvUpConditions(*_DataGroup._Intensify)) {
            // LvUpConditions returns four entries whatever the row fills in, so the null ones are
            // dropped here.
            if (!ConditionHelper::IsConditionNull(condition)) {
                lines.push_back(ConditionHelper::ToLine(condition));
            }
        }
    }
    _ConditionTopic->SetActive(!lines.empty());
    _AreaLevelUpCondition->GetNode().SetActive(!lines.empty());
    _AreaLevelUpCondition->SetText(lines);
    m_ConditionTopicText->SetText(ExtendMethods::ToLanguage(
        ESportsAreaController::GetIsDefaultArea(_DataGroup._Config->id()) ? "UI_PopESportsAreaBuild_Condition"
                                                                          : "UI_PopESportsAreaBuild_Condition2"));
}

} // namespace cafe

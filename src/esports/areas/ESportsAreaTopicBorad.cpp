/*
 * Fills in the heading of an area: name, description, level and picture. A caller that already has
 * the area's group can pass it in, which saves looking it up again.
 */
#include "esports/areas/ESportsAreaTopicBorad.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ESportsAreaTopicBorad);

void ESportsAreaTopicBorad::SetAreaType(ESportsAreaTypeEnum areaType, const ESportsAreaDataGroup& dataGroup) {
    using ExtendMethods::ToLanguage;
    if (dataGroup._Intensify == nullptr) {
        return; // the log has it already
    }
    _AreaName->SetText(ToLanguage(dataGroup._Config->nameid()));
    _AreaIntroduce->SetText(ToLanguage(dataGroup._Config->descriptionid()));
    const int level = dataGroup._Intensify->totallevel();
    // This is the total level, not the one within the state, and a 0 hides it.
    level_->SetActive(level != 0);
    _AreaLevel->SetText(ToLanguage("UI_Level_Format", level));
    _IconDisp->Display(areaType);
}

} // namespace cafe

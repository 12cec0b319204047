/*
 * Writes a staff member's name, introduction, portrait and level from his table row and user data,
 * and hands the same id to the shift label, which keeps itself up to date afterwards.
 */
#include "characters/staff/screens/StaffInfoBorad.h"

#include "config/LanguageManager.h"
#include "config/tables/StaffCfgs.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(StaffInfoBorad);

void StaffInfoBorad::SetID(std::string_view targetID) {
    using ExtendMethods::ToLanguage;
    const StaffDataGroup data(targetID);
    IconName_->SetText(ToLanguage(data.config->nameid()));
    IconIntroduce_->SetText(ToLanguage(data.config->descriptionid()));
    Icon_->SetPicture(GameFactoryManager::LoadStaffIcon(targetID));
    // A stored level of 0 shows as 1, and 3 stays 3.
    LevelTxt_->SetText(ToLanguage("UI_Level_Format", std::max(data.userData->Level, 1))); // as he would begin
    shift_->SetID(targetID);
}

} // namespace cafe

/*
 * Shows how many guests the guide would bring and, after a film, records that number as still to
 * come.
 */
#include "characters/special/pops/Pop_SpCus_TourGuide.h"

#include "characters/special/roles/SpecialCustomer_Overwrite_DaoYou.h"
#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(Pop_SpCus_TourGuide);

void Pop_SpCus_TourGuide::Opened() {
    OfferPop::Opened();
    count_->SetText(ExtendMethods::ToLanguage("UI_PopSpCusTourGuide_Count_Format1",
                                              GameDataManager::GameSetting().spcusguiderparams(0)));
}

void Pop_SpCus_TourGuide::ClaimGoods() {
    // Reads the same setting as the label, so both numbers agree. It replaces the old count and
    // doesn't add to it.
    SpecialCustomer_Overwrite_DaoYou::SetGroupLeft(
        ExtendMethods::ToInt(GameDataManager::GameSetting().spcusguiderparams(0)));
}

} // namespace cafe

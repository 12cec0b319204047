/*
 * Overwrites the branches' three daily allowances with those of the settings entry at 0, whatever
 * was left of them.
 */
#include "startup/daily/DailySubbranchUserData.h"

#include "config/tables/SubbranchSettingsCfgs.h"
#include "startup/GameDataManager.h"

namespace cafe {

void DailySubbranchUserData::OnPassDay() {
    const SubbranchSettingsCfg& settings = GameDataManager::SubbranchSettingsCfgs().DesList().at(0);
    freetimesRemain = settings.FreeHire;
    daytimesRemain = settings.TotalHireCount;
    adLevelUpShopManagerDayCount = settings.ADForManager;
}

} // namespace cafe

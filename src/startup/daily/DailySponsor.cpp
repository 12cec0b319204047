/*
 * Refills the free sponsors each day; the pause is saved by saving the whole daily record.
 */
#include "startup/daily/DailySponsor.h"

#include "config/tables/GameSettings.h"
#include "startup/GameDataManager.h"

namespace cafe {

void SponsorCDInfo::SaveData() {
    BaseDailyUserDatas::SaveData();
}

void DailySponsor::OnPassDay() {
    _FreeTimesRemain = GameDataManager::GameSetting().freesponsorperday();
}

} // namespace cafe

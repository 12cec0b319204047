#include "startup/daily/DailySponsor.h"

#include "config/tables/GameSettings.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {

void SponsorCDInfo::SaveData() {
    GameDataManager::Record<DailyUserData>().SaveData();
}

void DailySponsor::OnPassDay() {
    _FreeTimesRemain = GameDataManager::GameSetting().freesponsorperday();
}

} // namespace cafe

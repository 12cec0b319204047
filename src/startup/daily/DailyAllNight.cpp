/*
 * Sets the nights left to the configured limit at each new day; unused ones don't add up.
 */
#include "startup/daily/DailyAllNight.h"

#include "config/tables/GameSettings.h"
#include "startup/GameDataManager.h"

namespace cafe {

void DailyAllNight::OnPassDay() {
    RemainTimes = GameDataManager::GameSetting().allnightperdaylimit();
}

} // namespace cafe

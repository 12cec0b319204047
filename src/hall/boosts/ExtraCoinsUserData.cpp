#include "hall/boosts/ExtraCoinsUserData.h"

#include "config/tables/GameSettings.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(ExtraCoinsUserData);

float ExtraCoinsUserData::GetMaxBenefitTimeLimit() const {
    return static_cast<float>(GameDataManager::GameSetting().extraccoinstimelimit());
}

void ExtraCoinsUserData::AddTimeByAds() {
    UserDataDurationExtendMethods::AddDurationTime(*this, GameDataManager::GameSetting().extraccoinsaddtimebyads());
}

} // namespace cafe

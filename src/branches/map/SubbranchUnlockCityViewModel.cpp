/*
 * Changes the saved data for the two steps to a city and reports whether anything changed. Callers
 * hang gifts and payments on that answer.
 */
#include "branches/map/SubbranchUnlockCityViewModel.h"

#include "core/LLog.h"
#include "startup/GameDataManager.h"

namespace cafe {

bool SubbranchUnlockCityViewModel::SetUnlockCity(int city) {
    SubbranchUserData& user = Subbranch::User();
    // With three cities saved only city 3 passes: 2 is open already and 4 would leave a gap. So a
    // city's number stays its index in user.cities.
    if (std::cmp_not_equal(city, user.cities.size())) {
        return false;
    }
    const SubbranchCfg* const config = Subbranch::GetCityConfig(city);
    if (config == nullptr) {
        LLog::e("分店", Format("Can not Find SubbranchCfg , type = {}", city));
        return false;
    }
    user.cities.emplace_back(*config);
    user.unlockCityProgress = city;
    user.SaveData();
    return true;
}

bool SubbranchUnlockCityViewModel::PurchaseFlagShip(int city) {
    SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    std::int64_t now = 0;
    if (data == nullptr || data->hasBuyFlagShip || !GameDataManager::GetServerTimeStamp(now)) {
        return false;
    }
    data->hasBuyFlagShip = true;
    data->offlineTime = now;
    data->SaveData();
    return true;
}

} // namespace cafe

/*
 * Works out which kinds of store a city offers and how each of them stands. The status counts for
 * the whole city: a kind that stands on one floor is AreadyBuild in the list for every other
 * floor, too. CanBuildAny() adds the order of the floors to that.
 */
#include "branches/flagship/SubbranchStorefrontStyleSelectViewModel.h"

#include "core/LLog.h"

namespace cafe {

std::vector<SubbranchStorefrontStyleSelectViewModel>
SubbranchStorefrontStyleSelectViewModel::GetChildModels(int city, int storefrontIndex) {
    const SubbranchCfg& config = *Subbranch::GetCityConfig(city);
    // A copy, so that the city's own kind can be added without touching the config. It goes last,
    // and the list view counts on that.
    std::vector<std::string> kinds = config.AllowStorefrontID;
    kinds.push_back(config.SpecialStorefrontID);

    const bool isSpecialEarned = Subbranch::GetIfBuyAllEnemy(city);
    const auto& floors = Subbranch::GetCityUserData(city)->storefronts;
    std::vector<SubbranchStorefrontStyleSelectViewModel> models;
    for (const std::string& id : kinds) {
        if (Subbranch::GetStorefonrtConfig(id) == nullptr) {
            LLog::e("分店", Format("{} {} 在获取 “允许建造建筑配置时” 遇到异常配置 id={}", Subbranch::CityName(city),
                                   storefrontIndex, id));
            // A kind without a config is logged and left out, so whoever gets the models can look
            // its config up untested.
            continue;
        }
        const bool isBuilt = std::ranges::find(floors, id, &SubbranchUserData_City_Storefront::id) != floors.end();
        const bool isLocked = id == config.SpecialStorefrontID && !isSpecialEarned;
        // Built is asked before locked, so a city's own house that already stands never shows as
        // locked.
        models.push_back({id, city, storefrontIndex,
                          isBuilt    ? EFloorStatus::AreadyBuild
                          : isLocked ? EFloorStatus::Locked
                                     : EFloorStatus::CanBuild});
    }
    return models;
}

bool SubbranchStorefrontStyleSelectViewModel::CanBuildAny(int city, int storefrontIndex) {
    // Floors are built from the ground up: floor 0 is always next, while floor 2 needs
    // IsForntBuy() to hold for floor 1.
    const bool isNext = storefrontIndex == 0 || Subbranch::User().IsForntBuy(city, storefrontIndex - 1);
    return isNext && std::ranges::count(GetChildModels(city, storefrontIndex), EFloorStatus::CanBuild,
                                        &SubbranchStorefrontStyleSelectViewModel::floorStatus) > 0;
}

} // namespace cafe

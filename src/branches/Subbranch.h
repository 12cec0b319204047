#pragma once

#include "branches/records/SubbranchStoreFrontAwardUserData.h"
#include "branches/records/SubbranchUserData.h"
#include "config/branch/StorefrontCfg.h"
#include "config/branch/SubbranchAssetsCfg.h"
#include "config/branch/SubbranchSettingsCfg.h"

namespace cafe {

// What is known of the branch stores, in the tables and in the player's game. Cities, floors and rivals are counted
// from 0, in their order on the map. Null: there is no such, or not yet. A pointer into the player's game lasts until
// the next city, floor or rival comes.
struct Subbranch {
    // The bundles of their screens.
    static constexpr std::string_view ab_global = "subbranch";
    static constexpr std::string_view ab_map = "subbranchmapview";
    static constexpr std::string_view ab_flagship = "flagshipstoreview";
    static constexpr std::string_view ab_enemystore = "enemystore";
    static constexpr std::string_view ab_assetslist = "subbranchassetslist";
    static constexpr std::string_view ab_pk = "subbranchpk";

    static constexpr int LIMIT_BUILD_LEVEL = 100;
    static constexpr int kFloors = 6; // in each flagship store

    // ---- the tables
    static const SubbranchSettingsCfg& Setting();
    static const SubbranchCfg* GetCityConfig(int city);
    static const SubbranchCfg_FlagshipCfgs* GetCityStorefrontConfig(int city, int floor);
    static const SubbranchCfg_EnemyCfgs* GetEnemyStore(int city, int index);
    static int GetEnemyStoreConfigCount(int city);
    static const PkDebrisCfgs* GetGathering(int city); // where contracts are to be won
    static const StorefrontCfg* GetStorefonrtConfig(std::string_view id);
    static std::vector<const SubbranchAssetsCfg*> GetAssetsConfigByPageType(int page);

    // ---- the player's game
    static SubbranchUserData& User();
    static SubbranchUserData_City* GetCityUserData(int city);
    static SubbranchUserData_City_Storefront* GetCityStorefrontUserData(int city, int floor);
    // Made at the first question about a floor that is there.
    static SubbranchStoreFrontAward* GetStoreFrontAwardUserData(int city, int floor);
    static SubbranchUserData_City_EnemyStore* GetEnemyStoreUserData(int city, int index);
    static int GetEnemyStoreHasBuyCount(int city);
    static int GetEnemyStoreHasBeatSuccCount(int city);
    static bool GetIfBuyAllEnemy(int city);
    static std::string GetFlagshipName(int city); // for the player
    static bool HasAsset(std::string_view id);

    // For saved texts: "ChengDu".
    static std::string_view CityName(int city);
    static int CityOf(std::string_view name); // the first one for a name that no city has

    // For the reports, how far the player has come: 1 is the way in, 2 the first flagship store, 8 the last one.
    static void Statistics(int step);
};

} // namespace cafe

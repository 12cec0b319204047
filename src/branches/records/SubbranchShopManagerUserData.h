#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

struct SubbranchShopManagerUserDataArgs {
    std::string id; // of the ShopManagerCfg
    int level = 1;

    RECORD(SubbranchShopManagerUserDataArgs, id, level)
};

struct SubbranchPlacingShopManagerUserDataArgs {
    std::string city; // a SubbranchCityOrderInMapEnum
    int floor = 0;
    std::string id; // of the manager

    RECORD(SubbranchPlacingShopManagerUserDataArgs, city, floor, id)
};

// The managers who work for the player, and the floors that they run: each runs one, and each floor has one.
struct SubbranchShopManagerUserData final : BaseUserData<SubbranchShopManagerUserData> {
    int spClaimNeedNormal = 0; // recruitments until the boss goes himself
    std::vector<SubbranchShopManagerUserDataArgs> mgrs;
    std::vector<SubbranchPlacingShopManagerUserDataArgs> placing;

    void AddShopManager(std::string_view id);
    SubbranchShopManagerUserDataArgs* GetShopManagerByID(std::string_view id); // null: he doesn't work here
    bool HasShopManagerByID(std::string_view id) { return GetShopManagerByID(id) != nullptr; }

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    RECORD(SubbranchShopManagerUserData, spClaimNeedNormal, mgrs, placing)
};

} // namespace cafe

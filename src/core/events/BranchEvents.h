#pragma once

// Records of the branch stores.
namespace cafe {

struct OnBuySubbranchFloorArgs {
    int index = 0; // of the floor, from 0
};
struct OnSubbranchBuyEnemyStoreArgs {
    int count = 0; // the number of the store, from 1, or how many are beaten
};

} // namespace cafe

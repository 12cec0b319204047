#pragma once

#include "branches/Subbranch.h"
#include "goods/conditions/ConditionHelper.h"

#include <optional>

namespace cafe {

enum class SubbranchStorefrontViewStateEnum { Default, Lock, Build, Building, Normal };

// What a floor shows, as it follows from the tables and the player's game at this moment.
struct SubbranchStorefrontViewModel {
    static SubbranchStorefrontViewModel GetModel(int city, int floor);
    // What the next level takes besides its price, and isn't there yet.
    static std::optional<ConditionView> MissingForNextLevel(int city, int floor, int level);

    int city = 0, index = 0;
    SubbranchStorefrontViewStateEnum state = SubbranchStorefrontViewStateEnum::Lock;
    std::int64_t reputation = 0; // opens it
    int level = 0;
    const StorefrontCfg* store = nullptr; // what it was built as
    std::int64_t levelupPrice = 0;
    std::string managerID; // empty: nobody runs it
    float buff = 0;        // what the manager adds, in percent

    std::int64_t buildEndTime = 0, buildTimeMax = 0;
    // A cycle begins at that moment and takes so many seconds.
    std::int64_t lastGetAwardTime = 0, placeAwardDelay = 1;
    std::int64_t perAward = 0;     // diamonds
    bool isPlaceAwardFull = false; // it is over, and they wait to be collected
};

} // namespace cafe

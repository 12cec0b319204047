#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

struct SubbranchStoreFrontAward {
    std::string cityId; // a SubbranchCityOrderInMapEnum
    int floorIndex = 0;
    std::int64_t lastGetAwardTime = 0; // lies ahead while the floor is built or rises a level

    RECORD(SubbranchStoreFrontAward, cityId, floorIndex, lastGetAwardTime)
};

// Up to when each floor of the flagship stores has been paid for.
struct SubbranchStoreFrontAwardUserData final : BaseUserData<SubbranchStoreFrontAwardUserData> {
    std::vector<SubbranchStoreFrontAward> SubbranchStoreFrontAwards;

    RECORD(SubbranchStoreFrontAwardUserData, SubbranchStoreFrontAwards)
};

} // namespace cafe

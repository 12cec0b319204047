#pragma once

#include <cstdint>
#include <string>

// Records of events that features send and widgets listen to.
namespace cafe {

struct OnBagGoodsItemCountChangedArgs {
    std::string goodsID;
    std::int64_t prevCount = 0;
    std::int64_t currentCount = 0;
};

struct OnMissionProgressUpdateArgs {
    std::string MissionID;
    bool IsComplete = false;
};
struct OnAchievementProgressUpdateArgs {
    std::string AchievementID;
    bool IsComplete = false;
};

struct OnDeliverCompleteArgs {
    std::string ID; // of the decoration
};

// Something that the player may buy from now on.
struct OnDecIsFindedArgs {
    std::string Id;
};
struct OnGameIsFindedArgs {
    std::string ID;
};
struct OnStaffIsFindedArgs {
    std::string id;
};

struct OnGameCanLevelupArgs {
    std::string ID;
    bool CurrentCanLevelUp = false;
};

} // namespace cafe

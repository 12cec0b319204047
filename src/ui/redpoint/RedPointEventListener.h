#pragma once

#include "core/MEventType.h"
#include "ui/redpoint/RedPointManager.h"

namespace cafe {

// Lights red dots when the game tells that something was finished or found.
class RedPointEventListener final : public Object {
public:
    void RegistEvent();

private:
    void OnMission(const OnMissionProgressUpdateArgs& args);
    void OnAchievement(const OnAchievementProgressUpdateArgs& args);
    void OnDeliver(const OnDeliverCompleteArgs& args);
    void OnDecFinded(const OnDecIsFindedArgs& args);
    void OnStaffFinded(const OnStaffIsFindedArgs& args);
    void OnGameFinded(const OnGameIsFindedArgs& args);
    void OnGameCanLevelup(const OnGameCanLevelupArgs& args);
};

} // namespace cafe

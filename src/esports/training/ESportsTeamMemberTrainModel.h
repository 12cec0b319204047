#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "startup/saves/UserDataCD.h"

#include <string>

class ESportsAreaCfg_Intensifys;

namespace cafe {

struct ESportsAreaDataGroup;

// Who trains where, and for how long still. All of it stands in TeamMemberUserData.
//
// A member is assigned to an area from the start of his training until its award is claimed. Meanwhile nobody else can
// train there, and the area can't be rebuilt.
struct ESportsTeamMemberTrainModel {
    // ---- areas
    // Empty: the area is free.
    static std::string GetUsingMemberID(ESportsAreaTypeEnum areaType);
    // The area has something to teach, now or on that level. Empty corners and places for show never do.
    static bool GetCanTrain(const ESportsAreaDataGroup& area);
    static bool GetCanTrain(const ESportsAreaCfg_Intensifys& level);

    // ---- members; no for an empty id
    static bool GetIfTraining(std::string_view memberID);
    static bool GetIfAnyAwards(std::string_view memberID); // his training is over, and its award waits
    static bool GetIfTrainCD(std::string_view memberID);   // he rests after a training
    static bool GetIfLevelUpCD(std::string_view memberID);
    // Seconds, and never more than the whole training takes: when the clock was put back, the end moves closer.
    static int GetTrainTimeRemain(std::string_view memberID);

    // ---- shorter
    static bool GetCanReleaseTrainTime(ESportsAreaTypeEnum areaType);
    static void ReleaseTrainTime(ESportsAreaTypeEnum areaType, int seconds);
    static void ReleaseTrainTime(std::string_view memberID, int seconds);

    // Starts a training or a rest; no seconds are over at once. False when nobody knows the time.
    static bool StartTime(IUserDataCD& time, std::int64_t seconds);
};

} // namespace cafe

#pragma once

#include "core/kinds/ActionConditionTypeEnum.h"

class TutorialMissionCfg;

namespace cafe {

// Takes the player to where a mission is done, and has the hand point at what to press. It changes nothing in his
// game. Club, VIP room and branch stores show the way through their headers in src/api.
struct TutorialHelper {
    // For a decoration, a game or somebody of the staff: the pop that sells it, or what is missing before it can be
    // found, with the pop of the decoration that comes first. False for other types, and for an id that no table has.
    static bool Offer(ActionConditionTypeEnum type, const std::string& id);
    static void Jump(ActionConditionTypeEnum type, const TutorialMissionCfg& mission);
};

} // namespace cafe

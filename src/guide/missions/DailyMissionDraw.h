#pragma once

#include <vector>

class DailyMissionCfg;

namespace cafe {

struct DailyMissionUserDatas;

// Chooses a day's missions.
struct DailyMissionDraw {
    using Pool = std::vector<const DailyMissionCfg*>;

    // The missions that the player can do by now.
    static Pool GetUnlockMissionsPool();
    // Draws one mission that counts the others, and as many different others as it counts.
    static void Draw(const Pool& pool, DailyMissionUserDatas& today);
};

} // namespace cafe

#include "startup/daily/DailyMissionUserDatas.h"

namespace cafe {

Listeners<DailyMissionUserDatas&>& DailyMissionUserDatas::OnDraw() {
    static Listeners<DailyMissionUserDatas&> onDraw; // joined before `main`, in any order of files
    return onDraw;
}

void DailyMissionUserDatas::GenNewMissions() {
    _ExcuteMissions.clear();
    OnDraw()(*this);
}

} // namespace cafe

#pragma once

#include "core/Singleton.h"
#include "moba/ladder/MOBAOfflineModel.h"

namespace cafe {

// Rivals attack the rank of a player who is away for three hours or more. He learns of it when he opens the ladder.
class MOBAOfflineController final : public Singleton<MOBAOfflineController> {
public:
    static int GetOfflineTimesFormula(std::int64_t hour); // attacks after so many whole hours; below 1: none yet
    static int GetSimulateBeattackTimes();                // attacks that wait to be fought out; below 1: none
    static int GetMinAttackDelaySecond();                 // until the first one

    static void MSyncOfflineTime(); // the time away begins now

    void OpenPopIfOfflineTimeFit();
    void OpenPop(int simulateTimes);

    void OnSingletonInit() override;

private:
    friend class Singleton<MOBAOfflineController>;
    MOBAOfflineController() = default;
};

} // namespace cafe

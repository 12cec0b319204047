#pragma once

#include "services/analytics/MStatisticsEnum.h"

#include <string>

namespace cafe {

// Game analytics: how far players come, and where they stop. What is told once is noted in the player's saves, so it
// stays told on his next device. Main thread only.
class MStatistics {
public:
    using Fresh = MStatisticsEnum::Fresh;
    using Main = MStatisticsEnum::Main;

    // Once a run, however often it is called. The folder of the saves has to be known.
    static void Init();

    // Levels only rise.
    static void OnLevel(int level);
    static void OnLevel(MStatisticsEnum::TalkingDataLevel level) { OnLevel(static_cast<int>(level)); }

    // ---- tutorial steps
    static void OnMission_Fresh_Start(Fresh freshMissionType, bool onlySendOnce = false);
    static void OnMission_Fresh_Complete(Fresh freshMissionType, bool onlySendOnce = false);
    static void OnGuideEnd();

    // ---- main missions, each told once
    static void OnMission_Main_Start(Main mainMissionType);
    static void OnMission_Main_Complete(Main mainMissionType);

    // ---- the chain of tutorial missions, known by their order
    static void OnMission_SideQuest_Start(const std::string& missionID, int missionOrder);
    static void OnMission_SideQuest_Complete(const std::string& missionID, int missionOrder);
    static void MissionComplete(int order); // its award was claimed

    // ---- films, counted like purchases: the start hands out the order id that the end wants back
    static void OnReward_Start(const std::string& adsName, std::string& TD_ChargeRequestID);
    static void OnReward_Complete(const std::string& orderID, const std::string& adsName, bool isComplete);

    static void OnClickNotification(int id);
    static void OnClaimNotification();
    static void OnEnterLadder();

private:
    // True the first time for a key.
    static bool SetLocalValueIfEmpty(const std::string& value);
};

} // namespace cafe

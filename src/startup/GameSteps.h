#pragma once

#include <cstddef>

namespace cafe {

// What the game manager asks of features on its way from the first frame to the last. It goes through these in its own
// order. A feature says in its .cpp what it does then; one that isn't there does nothing:
//
//     GAME_STEP(RubbishNode_SerializeAll, [] { RubbishNode::SerializeAll(); });
enum class GameStep {
    // The game starts.
    ThinkingRun_Init,
    MStatistics_Init,
    // The player is in: tables and records are there, the hall is about to open.
    AdsPlayManager_Init,
    GuideManager_Init,
    MLocalNotificationManager_Init,
    // Each second from then on.
    GameAccel_UpdateInfo,
    // The daily welcome is on show.
    DailyHall_hasShowWelcomeToday,
    // Something that lies in the hall has to be there the next time.
    RubbishNode_SerializeAll,
    DropAwardNode_SerializeAll,
    SubbranchPlaceAwardUtility_RecordOffline,
    // The game begins anew without being closed: nothing of the old one may be left.
    GoodsBagUtility_Clear,
    // A screen opens, or closes, that has room for a banner beside it.
    AdsBanner_ShowBanner_H5,
    AdsBanner_HideBanner_H5,
    Count,
};

class GameSteps {
public:
    using Work = void (*)();

    // An error is logged and ends only this step.
    static void Run(GameStep step);
    // By GAME_STEP, before the game starts. Answers what was there.
    static Work Set(GameStep step, Work work);
};

// Stands once for a step, in namespace cafe.
#define GAME_STEP(Step, ...)                                                                                           \
    [[maybe_unused]] static const ::cafe::GameSteps::Work kStep##Step =                                                \
        ::cafe::GameSteps::Set(::cafe::GameStep::Step, __VA_ARGS__)

} // namespace cafe

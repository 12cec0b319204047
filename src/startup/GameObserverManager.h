#pragma once

#include "core/GameBase.h"
#include "core/Singleton.h"
#include "startup/GameParts.h"

namespace cafe {

// Those who watch the game in the background, in the order in which they begin. They come when the game is ready, so
// they don't hear that it is.
inline constexpr std::array<std::string_view, 14> kObserverNames{
    "HallDecObserver",
    "PCGameObserver",
    "DailyMissionObserver",
    "HallStaffObserver",
    "DeliverObserver",
    "AchievementObserver",
    "HallAllNightObserver",
    "TutorialMissionObservers",
    "HallSpecialCustomerObserver",
    "RubbishObserver",
    "ExpatriateObserver",
    "InGameStatisticsObserver",
    "PopupEventObserver",
    "LocalNotificationObserver",
};

//     GameObserverManager::Find<DeliverObserver>()->Start(id)
class GameObserverManager final : public Singleton<GameObserverManager> {
public:
    using Parts = GameParts<BaseObserver, kObserverNames>;

    // Once the game is ready; a later call begins with new ones.
    void Init();
    // They stop watching, in the same order.
    void Clear();

    // Null before the game is ready.
    template <class T>
    static T* Find() {
        return Instance().parts_.Find<T>();
    }

private:
    friend class Singleton<GameObserverManager>;
    GameObserverManager() = default;

    Parts parts_;
};

// Stands once in the .cpp of each observer, in namespace cafe.
#define GAME_OBSERVER(Class)                                                                                           \
    [[maybe_unused]] static const bool kObserves##Class =                                                              \
        ::cafe::GameObserverManager::Parts::Register<Class, ::cafe::GameObserverManager::Parts::Place(#Class)>()

} // namespace cafe

/*
 * Makes the observers, then starts the timer that tells `EachSecond` to its listeners; `Clear`
 * stops that timer before the observers are cleared.
 */
#include "startup/GameObserverManager.h"

#include "core/TimerManager.h"
#include "startup/Moments.h"

namespace cafe {
namespace {

constexpr std::string_view kSecondTimer = "UpdateGameAccelTime";

}

void GameObserverManager::Init() {
    parts_.MakeAll();
    TimerManager::Instance().AddTimerRepeat(kSecondTimer, 1, {this, [] { Moments::Tell(Moment::EachSecond); }});
}

void GameObserverManager::Clear() {
    TimerManager::Instance().Destroy(kSecondTimer);
    parts_.ForEach([](BaseObserver& observer) { observer.Clear(); });
}

} // namespace cafe

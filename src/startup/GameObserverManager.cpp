#include "startup/GameObserverManager.h"

#include "core/TimerManager.h"
#include "startup/GameSteps.h"

namespace cafe {
namespace {

constexpr std::string_view kAccelTimer = "UpdateGameAccelTime";

}

void GameObserverManager::Init() {
    parts_.MakeAll();
    TimerManager::Instance().AddTimerRepeat(kAccelTimer, 1,
                                            {this, [] { GameSteps::Run(GameStep::GameAccel_UpdateInfo); }});
}

void GameObserverManager::Clear() {
    TimerManager::Instance().Destroy(kAccelTimer);
    parts_.ForEach([](BaseObserver& observer) { observer.Clear(); });
}

} // namespace cafe

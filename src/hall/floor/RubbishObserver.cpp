/*
 * Tries to drop one piece of rubbish at a fixed interval taken from the game's settings. Init
 * starts the repeating timer and Clear ends it by the same name.
 */
#include "hall/floor/RubbishObserver.h"

#include "api/Guide.h"
#include "config/tables/GameSettings.h"
#include "core/TimerManager.h"
#include "hall/floor/RubbishFactory.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

GAME_OBSERVER(RubbishObserver, 10);

namespace {
constexpr std::string_view kRubbishTimer = "autoCreateRubbish";
} // namespace

void RubbishObserver::Init() {
    TimerManager::Instance().AddTimerRepeat(kRubbishTimer,
                                            GameDataManager::GameSetting().howmanysecondcreateonerubbish(),
                                            {this, &RubbishObserver::CheckCreate});
}

void RubbishObserver::Clear() {
    TimerManager::Instance().Destroy(kRubbishTimer);
}

void RubbishObserver::CheckCreate() {
    // A tick that comes while the main view is closed or the first guide still runs is lost, not
    // made up for later.
    if (GameViewManager::IsOpen(GameViewName::GameView_Main) && api::Guide::Get().IsFirstGuideOver()) {
        RubbishFactory::CreateRubbish(1);
    }
}

} // namespace cafe

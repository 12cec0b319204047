/*
 * Carries the café view from opening to closing. Opening starts the music, listens for popups that
 * come or go so that the hall shows its name afresh, and starts one routine that takes its steps
 * in turn: a name if none is saved, then the welcome, then the flag behind IsFristOpen() and a
 * timer that looks for a new day. Each step waits for the one before, so a popup left open holds
 * back all that follows.
 */
#include "game/GameView_Main.h"

#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "game/DailyUserData.h"
#include "startup/GameDataManager.h"
#include "startup/OtherFactory.h"
#include "startup/saves/UserDataModel.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/main/Window_Main.h"

namespace cafe {

using engine::Until;

COMPONENT(GameView_Main);

// A closed one goes on behind the view that covers it, but takes no taps.
void GameView_Main::SetGameViewEnable(bool isEnable) {
    GetNode().SetActive(true);
    if (auto* const window = GetWindow<Window_Main>()) {
        window->ToggleUIMask(!isEnable);
    }
}

void GameView_Main::Opened() {
    MAudioManager::Instance().PlayBGM("BGM_InGame");
    // He may have given the café another name.
    MEventCentre::AddListener<OnPopStateChangedArgs>(this, MEventType::OnPopStateChanged,
                                                     {this, [this](const auto&) { _HallScene->ShowName(); }});
    StartRoutine(IOpenSchedule());
}

void GameView_Main::Closed() {
    MEventCentre::RemoveListener(this);
}

engine::Routine GameView_Main::IOpenSchedule() {
    co_await ISetNameIfNeed();
    co_await ICheckWelCome();
    // Set only after both waits, so IsFristOpen() stays false while the player is still being
    // greeted.
    isFristOpen_ = true;
    TimerManager::Instance().AddTimerRepeat("dailyHallCheckPassDay", 1,
                                            {this, [] { GameDataManager::Record<DailyUserData>().CheckPassDay(); }});
}

engine::Routine GameView_Main::ISetNameIfNeed() {
    if (!GameDataManager::Record<UserDataModel>().Name.empty()) {
        co_return;
    }
    // When the popup can't be opened there is nothing to wait for, and the schedule goes on
    // without a name.
    if (PopBase* const pop = PopManager::Instance().Open(PopName::Pop_SetName)) {
        co_await pop->IWaitUntilClose();
    }
}

engine::Routine GameView_Main::ICheckWelCome() {
    auto& daily = GameDataManager::Record<DailyUserData>();
    daily.CheckPassDay();
    // Judged after CheckPassDay(), which may have begun a new day. With loginDays 1 nothing is
    // shown; with 2 the welcome comes, unless today's has been shown.
    if (daily._DailyHall.loginDays < 2 || daily._DailyHall.hasShowWelcomeToday) {
        co_return;
    }
    // Shared by the callback and the wait, so it lives as long as either of them needs it.
    const auto isOver = std::make_shared<bool>(false);
    GameFactoryManager::Find<OtherFactory>()->CreateWelCome(UIManager::PopParent(), daily._DailyHall.loginDays,
                                                            {this, [isOver] { *isOver = true; }});
    co_await Until([isOver] { return *isOver; });
}

} // namespace cafe

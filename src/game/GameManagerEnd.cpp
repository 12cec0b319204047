#include "api/Program.h"
#include "config/LanguageManager.h"
#include "core/CoroutineManager.h"
#include "core/DeviceClock.h"
#include "core/GetServerTime.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/TimeCountdownMgr.h"
#include "core/TimerManager.h"
#include "core/events/AppEvents.h"
#include "game/GameManager.h"
#include "game/Window_Start.h"
#include "platform/DelayCallAction.h"
#include "platform/EventCenter.h"
#include "platform/TimeMgr.h"
#include "platform/Tools.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/AssetBundleManager.h"
#include "startup/BundleNames.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "startup/GameObserverManager.h"
#include "startup/Moments.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/UserDataModel.h"
#include "ui/GameRootManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/names/WindowName.h"
#include "ui/widgets/UINotification.h"
#include "ui/widgets/ViewController.h"

// Leaving the game, returning to it, and beginning it anew. How it starts is in GameManager.cpp.
namespace cafe {
namespace {

struct ProgramAnswers final : api::Program {
    void ReStartGame() const override { GameManager::Instance()->ReStartGame(true); }
};

void RememberTime() {
    if (GetServerTime::IsGetServerTime()) {
        DeviceClock::Remember(GetServerTime::Now());
    }
}

} // namespace

ANSWERS(Program, ProgramAnswers);

// Who is killed forgets less than a minute, and never the day that began with this run.
AT_MOMENT(Ready, &RememberTime);
AT_MOMENT(EachSecond, [] {
    if (GetServerTime::Now() % 60 == 0) {
        RememberTime();
    }
});
AT_MOMENT(Keep, &RememberTime);

void GameManager::OnApplicationPause(bool pause) {
    if (!isGameInied_) {
        return;
    }
    if (pause) {
        GameDataManager::Record<UserDataModel>().RecordAFKTime();
        RememberTime();
    } else {
        EventCenter::SendEvent("APPPause", std::any(false));
    }
    MEventCentre::Broadcast(MEventType::OnAppAFK, OnAppAFKArgs{pause});
    GameDataSaveBufferHelper::HandOver(); // no frame ends while the player is away
}

void GameManager::OnApplicationQuit() {
    // Before the hall is open there may still be something to write: a restart may have met a full disk.
    const bool isKept = isGameInied_ ? KeepEverything() : SLTools::FinishWriting();
    if (!isKept && StartError().empty()) {
        Tools::ShowNativeAlert(ExtendMethods::ToLanguage("网咖"), ExtendMethods::ToLanguage("UI_Save_KeepsFailing"),
                               ExtendMethods::ToLanguage("知道了"), "", {}, {});
        SLTools::FinishWriting(); // he may have made room
    }
    if (!isGameInied_) {
        return;
    }
    GameDataSaveBufferHelper::Clear();
    if (TKAnalytics::isInit()) {
        TKAnalytics::ta_app_end();
    }
}

// What lies in the hall and what still waits to be saved goes to the files now. False when it can't.
bool GameManager::KeepEverything() {
    Moments::Tell(Moment::Keep);
    GameDataManager::Record<UserDataModel>().SaveData(); // the café's own clock has run on
    return GameDataSaveBufferHelper::WriteAll();
}

// ---- anew

void GameManager::ReStartGame(bool onCloudData) {
    if (isRestarting_ || !isGameInied_) {
        return;
    }
    isRestarting_ = true;
    wantsCloudData_ = onCloudData;
    TransitionTool::Instance()->Play({this, &GameManager::TearDown}, false);
}

void GameManager::TearDown() {
    KeepEverything(); // the cloud's game may never come
    isGameInied_ = false;
    TimerManager::Instance().DestroyAll();
    CoroutineManager::Instance().RemoveAll();
    GameRootManager::Instance()->RemoveAll();
    GameViewManager::Instance().RemoveAll();
    GameObserverManager::Instance().Clear();
    PopManager::Instance().CloseAll();
    StackPopManager::Instance().CloseAll();
    WindowManager::Instance().CloseAll();
    GameDataManager::StopRun();
    TimeCountdownMgr::Instance().Clear();
    GameFactoryManager::Instance().Clear();
    MEventCentre::RemoveAll();
    Moments::Tell(Moment::TearDown);
    TimeMgr::Instance().RemoveAll();
    TransitionTool::Instance()->Clear();
    ViewController::Instance().Clear();
    if (auto& banner = UIManager::Instance()->UINotification) {
        banner->ClearnAll(true);
    }
    Singletons::DisposeWithGame();
    StartRoutine(BackToTitle());
}

// The old scene is removed at the frame's end. What it asks for on its way out is made anew, and has to go, too.
engine::Routine GameManager::BackToTitle() {
    co_await engine::NextFrame{};
    GameDataManager::StopRun();
    Singletons::DisposeWithGame();
    AssetBundleManager::Instance().LoadAssetbundleAsync(engine::EnumName(MMCustomResManifest::firstscene),
                                                        {this, &GameManager::GetUserData});
}

void GameManager::GetUserData() {
    WindowManager::Instance().OpenFirstScene();
    if (auto* const start = WindowManager::Instance().GetActive<Window_Start>(WindowName::Window_Start)) {
        start->ClickEnabled = false;
    }
    TransitionTool::Instance()->Hide({});
    DelayCallAction::DelayStart(2, {this, &GameManager::SynchronouCloud});
}

void GameManager::SynchronouCloud() {
    if (wantsCloudData_) {
        CloudCheck::Instance().GetData({this, &GameManager::CloudCame});
    } else {
        GoOn();
    }
}

void GameManager::CloudCame(const CosResult& result) {
    if (result.type != CosResult::Suc) {
        Log::w("==" + result.msg);
        CloudCheck::Instance().Failed({this, &GameManager::SynchronouCloud}, {this, &GameManager::GoOn});
        return;
    }
    GameDataManager::SetHasCheckCloudData(true);
    GoOn();
}

void GameManager::GoOn() {
    isRestarting_ = false;
    auto* const start = WindowManager::Instance().GetActive<Window_Start>(WindowName::Window_Start);
    StartRoutine(InitGameComponent({start, &Window_Start::GoMainView}));
}

} // namespace cafe

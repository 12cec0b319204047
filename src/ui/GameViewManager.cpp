/*
 * Finds or makes views by name and switches between them and the main view. LoadAndOpenView and
 * CloseAndUnload deal with a view that has its own bundle; the other pair leaves the view in
 * m_Views. Views report back through the two listeners given to Init, which keep the list of open
 * views and the last two opened. m_Starts ties a load under way to the start of the game in which
 * it was asked for.
 */
#include "ui/GameViewManager.h"

#include "api/Branches.h"
#include "api/Matches.h"
#include "api/VipRoom.h"
#include "core/LLog.h"
#include "startup/AssetBundleManager.h"
#include "startup/LogMilliseconds.h"
#include "ui/BaseSceneNode.h"
#include "ui/GameRootManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/GameViewSceneType.h"

namespace cafe {

GameViewBase* GameViewManager::GetOrLoadView(GameViewName name, std::string_view abName) {
    const LogMilliseconds time(Format("==GetOrLoad GameView {} total: ", engine::EnumName(name)));
    GameRootManager* const root = GameRootManager::Instance();
    GameViewBase* const view = m_Views.GetOrMake(
        name, abName, root != nullptr ? &root->GetGameViewParent() : nullptr, [&](GameViewBase& made) {
            made.Init(name, {this, &GameViewManager::OnSomeViewOpen}, {this, &GameViewManager::OnSomeViewClose});
        });
    if (view == nullptr) {
        LLog::e("GameView", Format("加载失败,Name={} abName={}", engine::EnumName(name), abName));
    }
    return view;
}

bool GameViewManager::IsInGameView(GameViewSceneType type) {
    const BaseSceneNode* const focused = BaseSceneNode::CurrentFocusNode();
    return focused != nullptr && focused->ViewType() == type;
}

bool GameViewManager::IsGameOn() {
    return IsOpen(GameViewName::GameView_HardwareGame) || api::Matches::Get().IsPlaying() ||
           api::VipRoom::Get().IsMiniGameRun() || api::Branches::Get().IsOnShow();
}

void GameViewManager::LoadAndOpenView(GameViewName name, std::string_view abName, Callback<GameViewBase*> onOpened) {
    const auto open = [this, name, start = m_Starts, bundle = std::string(abName), onOpened] {
        // RemoveAll has raised m_Starts since the request, say from 0 to 1: the load belongs to an
        // earlier start, so no view is made and onOpened isn't called.
        if (start != m_Starts) {
            return;
        }
        GameViewBase* const view = GetOrLoadView(name, bundle);
        if (view != nullptr) {
            view->OpenView();
            // Closed only after the new view has opened; when loading fails, the main view is
            // still open and only needs its reset.
            Close(GameViewName::GameView_Main);
        } else if (GameRootManager* const root = GameRootManager::Instance()) {
            root->ResetMainView();
        }
        onOpened(view);
    };
    const Callback<> leave(this, [this, bundle = std::string(abName), start = m_Starts, open] {
        // The transition may get here after a RemoveAll, and the main view of the new start must
        // keep its camera.
        if (GameRootManager* const root = GameRootManager::Instance(); root != nullptr && start == m_Starts) {
            root->MainViewMoveCameraOutside();
        }
        AssetBundleManager::Instance().LoadAssetbundleAsync(bundle, {this, open});
    });
    TransitionTool* const transition = TransitionTool::Instance();
    if (transition == nullptr) {
        leave();
        return;
    }
    // Covered for as long as the bundle takes: a finger in the open hall would bring the camera back.
    transition->Play(TransitionType::Music, this, [leave, bundle = std::string(abName)](TransitionState state) {
        if (state == TransitionState::FadeInComplete) {
            leave();
        }
        return AssetBundleManager::Instance().HasAb(bundle) ? 1.0F : 0.0F;
    });
}

void GameViewManager::CloseAndUnload(GameViewName name, std::string_view, Callback<> transitionCenter) {
    const Callback<> close(this, [this, name, transitionCenter] {
        if (GameRootManager* const root = GameRootManager::Instance()) {
            root->ResetMainView();
        }
        // Close looks the view up by name, so it has to run before RemoveInstance.
        // transitionCenter comes last and finds the view closed and removed.
        Close(name);
        RemoveInstance(name);
        transitionCenter();
    });
    if (GameViewBase* const main = GetActive(GameViewName::GameView_Main)) {
        // The main view opens first and runs the rest as its onOpened, so one view is there before
        // the other goes.
        main->Open(close, true);
    } else {
        close();
    }
}

GameViewBase* GameViewManager::OpenAndCloseMainView(GameViewName name, std::string_view abName) {
    GameViewBase* const view = GetOrLoadView(name, abName);
    if (view != nullptr) {
        // This overload doesn't ask whether the view is open already: an open one runs through
        // OpenView again.
        view->Open({this, [this] { Close(GameViewName::GameView_Main); }}, true);
    }
    return view;
}

void GameViewManager::CloseAndOpenMainView(GameViewName name) {
    if (GameViewBase* const main = GetActive(GameViewName::GameView_Main)) {
        main->Open({this, [this, name] { Close(name); }}, true);
    }
}

void GameViewManager::Close(GameViewName name) {
    if (GameViewBase* const view = GetActive(name)) {
        view->Close();
    }
}

void GameViewManager::CloseAllActive() {
    // Each Close comes back through OnSomeViewClose and erases from m_OpenningViews, so the loop
    // needs a copy.
    for (const Ref<GameViewBase>& view : std::vector(m_OpenningViews)) {
        if (view) {
            view->Close();
        }
    }
}

void GameViewManager::OnSomeViewOpen(GameViewBase& view) {
    std::erase_if(m_OpenningViews, [](const Ref<GameViewBase>& each) { return !each; });
    // With the main view open, opening view A makes A the last one and the main view the recall.
    // Opening A again while it is listed changes neither, or A would become its own recall.
    if (std::find(m_OpenningViews.begin(), m_OpenningViews.end(), &view) == m_OpenningViews.end()) {
        m_GameViewRecall = m_LastOpenGameView;
        m_LastOpenGameView = view;
        m_OpenningViews.push_back(view);
    }
}

void GameViewManager::OnSomeViewClose(GameViewBase& view) {
    // The last view and the recall stay as they are; closing only shortens the list.
    std::erase_if(m_OpenningViews, [&](const Ref<GameViewBase>& each) { return each == &view; });
}

void GameViewManager::RemoveAll() {
    // Makes the loads that are still under way stale; they compare their captured count with this
    // one.
    ++m_Starts;
    m_Views.Forget();
}

} // namespace cafe

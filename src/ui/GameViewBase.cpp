/*
 * Carries a view from being set up to being open and closed again. The Open overloads lead to
 * OpenView, at once or from within a transition. OpenView and Close call the subclass hooks first
 * and then the listeners that Init stored, so Init has to come before either.
 */
#include "ui/GameViewBase.h"

#include "api/Guide.h"
#include "startup/LogMilliseconds.h"
#include "ui/GameViewManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

void GameViewBase::Init(GameViewName name, Callback<GameViewBase&> onViewOpen, Callback<GameViewBase&> onViewClose) {
    if (!inited_) {
        inited_ = true;
        gameViewName_ = name;
        onViewOpen_ = std::move(onViewOpen);
        onViewClose_ = std::move(onViewClose);
        Inited();
    }
}

void GameViewBase::Open(Callback<> onOpened, bool isNeedPreload) {
    const Callback<> open(this, [this, onOpened] {
        OpenView();
        onOpened();
    });
    TransitionTool* const transition = TransitionTool::Instance();
    // Without a transition the view is open before this call returns; with one, onOpened runs when
    // the transition calls back.
    if (isNeedPreload && transition != nullptr) {
        transition->Play(EnterStyle(), open);
    } else {
        open();
    }
}

void GameViewBase::Open(TransitionType orderStyle, Callback<> onOpened) {
    enterStyle_ = orderStyle;
    Open(std::move(onOpened), true);
}

void GameViewBase::Open(GameViewName from) {
    if (!isOpen_) {
        Open({this, [from] { GameViewManager::Instance().Close(from); }}, true);
    }
}

void GameViewBase::OpenView() {
    const LogMilliseconds time("==OpenView total: ");
    OpenMyWindow();
    SetGameViewEnable(true);
    isOpen_ = true;
    GetNode().SetLastSibling();
    ++openTimes_;
    if (autoSyncCameraPos) {
        FollowCameraPos();
    }
    Callback<>(this, &GameViewBase::Opened)();
    // Opened may have closed the view again. That close has been reported by then, so reporting
    // the opening now would list a closed view as open.
    if (isOpen_ && !IsGone()) {
        onViewOpen_(*this);
    }
}

void GameViewBase::Close() {
    if (!isOpen_) {
        return;
    }
    api::Guide::Get().HideHandTip();
    if (m_GameViewUI != WindowName::Null) {
        WindowManager::Instance().Close(m_GameViewUI);
    }
    SetGameViewEnable(false);
    // Cleared before the hook and the listener run, so that a Close from within them returns at
    // once.
    isOpen_ = false;
    Callback<>(this, &GameViewBase::Closed)();
    onViewClose_(*this);
}

void GameViewBase::OpenMyWindow() {
    if (m_GameViewUI != WindowName::Null) {
        WindowManager::Instance().Open(m_GameViewUI, "prefabs");
    }
}

void GameViewBase::FollowCameraPos() {
    const Vec2 eye = UIManager::UiCamera().GetNode().WorldPosition();
    GetNode().SetWorldPosition(Vec3(eye, GetNode().WorldPosition().z));
}

} // namespace cafe

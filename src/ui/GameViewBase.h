#pragma once

#include "core/GameBase.h"
#include "ui/TransitionTool.h"
#include "ui/WindowManager.h"
#include "ui/names/WindowName.h"

namespace cafe {

enum class GameViewName;

// A whole scene of the world, like the hall or the street. Its own window opens and closes with it.
class GameViewBase : public GameBase {
public:
    GameViewName Name() const { return gameViewName_; }
    int OpenTimes() const { return openTimes_; }
    bool IsOpen() const { return isOpen_; }

    // With `isNeedPreload` behind its transition: it opens while the screen is covered.
    void Open(Callback<> onOpened, bool isNeedPreload);
    // Behind this transition, now and whenever it opens later.
    void Open(TransitionType orderStyle, Callback<> onOpened = {});
    // In place of another view, which closes as soon as this one is there. One that is open already changes nothing.
    void Open(GameViewName from);
    // Also an open one: it is opened again.
    void OpenView();
    void Close();

    template <class T = WindowBase>
    T* GetWindow() const {
        return WindowManager::Instance().GetActive<T>(m_GameViewUI);
    }
    // Under the eye of the player, wherever that is.
    void FollowCameraPos();

    void Init(GameViewName name, Callback<GameViewBase&> onViewOpen, Callback<GameViewBase&> onViewClose);

protected:
    virtual TransitionType EnterStyle() const { return enterStyle_; }
    virtual void Inited() {}
    virtual void OpenMyWindow();
    virtual void SetGameViewEnable(bool isEnable) { GetNode().SetActive(isEnable); }
    virtual void Opened() = 0;
    virtual void Closed() = 0;

private:
    GameViewName gameViewName_{};
    TransitionType enterStyle_ = TransitionType::Music;
    int openTimes_ = 0;
    bool inited_ = false;
    bool isOpen_ = false;
    Callback<GameViewBase&> onViewOpen_, onViewClose_;

    bool autoSyncCameraPos = true;
    WindowName m_GameViewUI = WindowName::Null;

    FIELDS(GameViewBase, GameBase, autoSyncCameraPos, m_GameViewUI)
};

} // namespace cafe

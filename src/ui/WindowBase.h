#pragma once

#include "core/GameBase.h"

namespace cafe {

enum class WindowName;

// A screen that fills everything. The one that was opened last lies in front.
class WindowBase : public GameBase {
public:
    WindowName Name() const { return windowName_; }
    int OpenTimes() const { return openTimes_; }
    bool IsOpen() const { return isOpen_; }

    // Those who override these call them first.
    virtual void Init(WindowName name, Callback<WindowBase&> onWindowOpen, Callback<WindowBase&> onWindowClose);
    virtual void Open(); // an open one stays as and where it is
    virtual void Close();

private:
    WindowName windowName_{};
    int openTimes_ = 0;
    bool isOpen_ = false;
    Callback<WindowBase&> onWindowOpen_, onWindowClose_;

    FIELDS(WindowBase, GameBase, Close)
};

} // namespace cafe

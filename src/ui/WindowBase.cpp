/*
 * Shows and hides a window through its node and reports both to the callbacks that Init stores, so
 * Init comes before the first Open.
 */
#include "ui/WindowBase.h"

#include "api/Guide.h"
#include "ui/names/WindowName.h"

namespace cafe {

void WindowBase::Init(WindowName name, Callback<WindowBase&> onWindowOpen, Callback<WindowBase&> onWindowClose) {
    windowName_ = name;
    onWindowOpen_ = std::move(onWindowOpen);
    onWindowClose_ = std::move(onWindowClose);
}

void WindowBase::Open() {
    if (isOpen_) {
        return;
    }
    GetNode().SetActive(true);
    GetNode().SetLastSibling();
    isOpen_ = true;
    // Counted before the callback runs, so a listener sees 1 at the first opening.
    ++openTimes_;
    onWindowOpen_(*this);
}

void WindowBase::Close() {
    GetNode().SetActive(false);
    isOpen_ = false;
    onWindowClose_(*this);
    api::Guide::Get().HideHandTip();
}

} // namespace cafe

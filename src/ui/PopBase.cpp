/*
 * Runs a dialog through opening and closing, and tells its hooks, its pages and the event centre
 * in turn. Close reports to PopManager before its own hooks run, so the manager no longer counts
 * this pop as shown when they do. The counters tell one opening or closing from the next, which
 * isOpening_ alone can't.
 */
#include "ui/PopBase.h"

#include "api/Guide.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "ui/PopEffectHelper.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

using engine::Node;

void PopBase::Init(PopName name) {
    if (!inited_) {
        inited_ = true;
        popName_ = name;
        OnInited();
    }
}

void PopBase::Validate() {
    GameBase::Validate();
    if (!CloseButtonDefault) {
        const Node* const close = GetNode().FindDeep("Close");
        CloseButtonDefault = close != nullptr ? close->Get<engine::Button>() : nullptr;
    }
}

void PopBase::Created() {
    GameBase::Created();
    if (CloseButtonDefault) {
        CloseButtonDefault->onClick.Add(this, &PopBase::Close);
    }
}

// A screen may close, reopen or end itself in any of its steps: what is left of the old opening is dropped then. An
// error in one step ends only that step.
void PopBase::Open() {
    if (isOpening_ || IsGone()) {
        return;
    }
    isOpening_ = true;
    const int time = ++openTimes_;
    // If a step closes and reopens the pop, isOpening_ is true again but the count has gone from 1
    // to 2, so the outer run stops and leaves the rest to the inner one.
    const auto isStill = [&] { return isOpening_ && openTimes_ == time && !IsGone(); };
    GetNode().SetLastSibling();
    GetNode().SetActive(true);
    if (isStill()) {
        OpenEffect({});
        Callback<>(this, &PopBase::Opened)();
    }
    for (const Ref<PopPage>& page : std::vector(SubPages)) {
        if (isStill()) {
            Callback<>(page.Get(), &PopPage::OnBasePopOpened)();
        }
    }
    if (isStill()) {
        MEventCentre::Broadcast(MEventType::OnPopStateChanged,
                                OnPopStateChangedArgs{this, OnPopStateChangedArgs::ChangeState::Open});
    }
}

void PopBase::Close() {
    if (!isOpening_) {
        return;
    }
    // Cleared first, so that a Close from any step below returns at once.
    isOpening_ = false;
    ++closeTimes_;
    GetNode().SetActive(false);
    PopManager::Instance().OnPopClosed(*this);
    api::Guide::Get().HideHandTip();
    Callback<>(this, &PopBase::Closed)();
    for (const Ref<PopPage>& page : std::vector(SubPages)) {
        Callback<>(page.Get(), &PopPage::OnBasePopClosed)();
    }
    // Taken out before it runs: a callback that sets a new one leaves that for the next close.
    std::exchange(onCloseCallback_, {})();
    MEventCentre::Broadcast(MEventType::OnPopStateChanged,
                            OnPopStateChangedArgs{this, OnPopStateChangedArgs::ChangeState::Close});
}

void PopBase::OpenEffect(Callback<> callBack) {
    PopEffectHelper::SetPopTweeningFast(GetNode(), std::move(callBack));
}

engine::Routine PopBase::WaitUntilClose(Ref<PopBase> pop, float checkDelay) {
    // Read before the delay, so that a close during checkDelay is noticed, even when the pop has
    // opened again since.
    const int closed = pop->closeTimes_;
    co_await engine::Seconds(checkDelay);
    co_await engine::Until([=] {
        // The last case ends the wait for a pop that is neither shown nor queued; no close might
        // ever come for it.
        return !pop || pop->closeTimes_ != closed || (!pop->isOpening_ && !PopManager::Instance().IsWaiting(*pop));
    });
}

} // namespace cafe

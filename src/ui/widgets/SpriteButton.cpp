/*
 * Turns taps on a picture in the world into calls of two listener lists, and counts them for
 * routines that wait. While it is shown it stands in the live list.
 */
#include "ui/widgets/SpriteButton.h"

#include "engine/scene/LiveList.h"
#include "engine/templates/ComponentType.h"
#include "ui/ScenesNavigation.h"

namespace cafe {

COMPONENT(SpriteButton);

void SpriteButton::Shown() {
    GameBase::Shown();
    // Looked up before joining the list, since Area is empty without a picture.
    if (!picture_) {
        picture_ = GetNode().GetBelow<engine::Sprite>(true);
    }
    engine::LiveList<SpriteButton>::Join(*this);
}

void SpriteButton::Hidden() {
    GameBase::Hidden();
    engine::LiveList<SpriteButton>::Leave(*this);
}

void SpriteButton::OnClick() {
    if (ScenesNavHelper::IsDragingScene()) {
        return;
    }
    // Counted before the listeners run, so a wait that one of them starts is for the next tap, not
    // this one.
    ++clicks_;
    onClick_();
    onClick();
}

engine::Until SpriteButton::IWaitUntilClick() {
    // Each wait compares with the count at its own start. It also ends when the button is gone, or
    // the routine would hang.
    return {[self = Ref<SpriteButton>(this), before = clicks_] { return !self || self->clicks_ != before; }};
}

} // namespace cafe

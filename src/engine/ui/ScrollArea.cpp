#include "engine/ui/ScrollArea.h"

#include "engine/draw/DrawOrder.h"
#include "engine/draw/SortingGroup.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "engine/ui/LayoutItem.h"
#include "engine/ui/Preferred.h"
#include "engine/ui/TouchArea.h"

namespace engine {

COMPONENT(ScrollArea);

namespace {

// Beyond an end the content goes half as far as the finger at first, then ever less, and never further than `limit`.
float Resist(float finger, float limit) {
    return finger * limit / (std::abs(finger) + 2 * limit);
}
float FingerFor(float place, float limit) {
    return 2 * place * limit / (limit - std::min(std::abs(place), limit - 1));
}

} // namespace

// ---- set up

void ScrollArea::Created() {
    Component::Created();
    Prepare();
}

void ScrollArea::Prepare() {
    if (!isPrepared_) {
        isPrepared_ = true;
        SetUp();
    }
}

void ScrollArea::SetUp() {
    Node& window = GetNode();
    if (!content_) {
        content_ = window.ChildCount() > 0 ? *window.Child(0) : Node::Make("Content", &window);
    }
    window.GetOrAdd<ClipArea>();
    TouchArea::Ensure(window); // the finger may also begin between the buttons
    Tie(Axis::X);
    Tie(Axis::Y);
}

// Hung up by its start, the content grows and shrinks at its other end and stays where it is.
void ScrollArea::Tie(Axis axis) {
    Node& content = *content_;
    Vec2 min = content.AnchorMin(), max = content.AnchorMax(), pivot = content.Pivot(), at = content.Anchored();
    Vec2 size = content.Size();
    if (Scrolls(axis)) {
        Along(axis, min) = Along(axis, max) = Along(axis, pivot) = axis == Axis::X ? 0 : 1;
        Along(axis, at) = 0;
        if (content.Get<HasPreferredSize>() != nullptr) {
            content.GetOrAdd<FitContent>().SetFits(axis, true);
        }
    } else if (Along(axis, size) == 0) {
        Along(axis, min) = 0;
        Along(axis, max) = 1;
        Along(axis, at) = 0;
        Along(axis, size) = Along(axis, GetNode().Size());
    }
    content.SetAnchors(min, max);
    content.SetPivot(pivot);
    content.SetSize(size);
    content.SetAnchored(at);
}

// ---- places

Vec2 ScrollArea::Offset() const {
    const Vec2 at = content_ ? content_->Anchored() : Vec2{};
    return {Scrolls(Axis::X) ? -at.x : 0, Scrolls(Axis::Y) ? at.y : 0};
}

Vec2 ScrollArea::MaxOffset() const {
    const Vec2 rest = content_ ? content_->Size() - GetNode().Size() : Vec2{};
    return {Scrolls(Axis::X) ? std::max(0.0F, rest.x) : 0, Scrolls(Axis::Y) ? std::max(0.0F, rest.y) : 0};
}

Vec2 ScrollArea::Inside(Vec2 offset) const {
    const Vec2 end = MaxOffset();
    return {std::clamp(offset.x, 0.0F, end.x), std::clamp(offset.y, 0.0F, end.y)};
}

void ScrollArea::Put(Vec2 offset) {
    if (!content_ || offset == Offset()) {
        return;
    }
    const Vec2 at = content_->Anchored();
    content_->SetAnchored({Scrolls(Axis::X) ? -offset.x : at.x, Scrolls(Axis::Y) ? offset.y : at.y});
    Moved();
}

void ScrollArea::SetOffset(Vec2 offset) {
    Prepare();
    StopMoving();
    Put(Inside(offset));
}

Ref<Tween> ScrollArea::ScrollTo(Vec2 offset, float seconds, Callback<> done, Ease ease) {
    Prepare();
    StopMoving();
    goal_ = Inside(offset);
    scrolling_ = Animate(this, Offset(), goal_, seconds, [this](Vec2 now) { Put(now); }).Eased(ease).OnDone(done);
    return scrolling_;
}

void ScrollArea::StopMoving() {
    KillTweens(scrolling_);
    speed_ = {};
}

// ---- moving by itself

void ScrollArea::Hidden() {
    isDragged_ = false;
    if (!IsGone()) {
        SetOffset(Offset());
    }
}

void ScrollArea::Step() {
    if (const float notches = Input::Get().Wheel(); notches != 0 && HasWheel()) {
        Wheeled(notches);
    }
    const float seconds = Clock::Get().Delta();
    Vec2 offset = Offset();
    if (isDragged_ && seconds > 0) {
        constexpr float kNews = 0.4F; // a single frame says little about how fast a finger is
        speed_ = Lerp(speed_, (offset - last_) / seconds, kNews);
    } else if (!isDragged_ && !scrolling_) {
        Glide(Axis::X, offset, seconds);
        Glide(Axis::Y, offset, seconds);
        Put(offset);
    }
    last_ = offset;
}

void ScrollArea::Glide(Axis axis, Vec2& offset, float seconds) {
    constexpr float kPull = 14;      // how strongly an end pulls back; it comes to rest without swinging
    constexpr float kKept = 0.135F;  // of the speed, after a second
    constexpr float kSlowest = 10;   // and below it stands still
    constexpr float kNearest = 0.5F; // to the end: there it is
    float& place = Along(axis, offset);
    float& speed = Along(axis, speed_);
    const float end = Along(axis, Inside(offset));
    if (place != end) {
        const float fade = std::exp(-kPull * seconds), push = speed + kPull * (place - end);
        place = end + (place - end + push * seconds) * fade;
        speed = (speed - kPull * push * seconds) * fade;
        if (std::abs(place - end) < kNearest && std::abs(speed) < kSlowest) {
            place = end;
            speed = 0;
        }
    } else if (speed != 0) {
        speed *= std::pow(kKept, seconds);
        speed = std::abs(speed) < kSlowest ? 0 : speed;
        place += speed * seconds;
    }
}

// ---- the wheel

// It moves the innermost list under the pointer that has somewhere to go.
bool ScrollArea::HasWheel() const {
    if (isDragged_ || !Touch::Get().IsEnabled()) {
        return false;
    }
    const Graphic* const front = DrawOrder::Get().Pick(Input::Get().World());
    for (const Node* node = front != nullptr ? &front->GetNode() : nullptr; node != nullptr; node = node->Parent()) {
        if (const auto* const area = node->Get<ScrollArea>(); area != nullptr && area->MaxOffset() != Vec2{}) {
            return area == this;
        }
    }
    return false;
}

void ScrollArea::Wheeled(float notches) {
    constexpr float kNotch = 90, kSeconds = 0.15F;
    Vec2 goal = scrolling_ ? goal_ : Offset(); // quick notches add up
    Along(Scrolls(Axis::Y) ? Axis::Y : Axis::X, goal) += notches * kNotch;
    ScrollTo(goal, kSeconds);
}

// ---- the finger

bool ScrollArea::Held() {
    constexpr float kFast = 100;
    const bool wasMoving = scrolling_ || speed_.Length() > kFast;
    StopMoving();
    return wasMoving;
}

bool ScrollArea::TakesDrag(Vec2 way) const {
    const Axis axis = std::abs(way.x) > std::abs(way.y) ? Axis::X : Axis::Y;
    return Scrolls(axis) && Along(axis, MaxOffset()) > 0;
}

// How far the content can be pulled out of its ends.
Vec2 ScrollArea::Limit() const {
    const Vec2 quarter = GetNode().Size() * 0.25F;
    return {std::max(quarter.x, 2.0F), std::max(quarter.y, 2.0F)};
}

void ScrollArea::DragBegan() {
    StopMoving();
    isDragged_ = true;
    const Vec2 offset = Offset(), inside = Inside(offset), over = offset - inside, limit = Limit();
    finger_ = inside + Vec2{FingerFor(over.x, limit.x), FingerFor(over.y, limit.y)};
}

void ScrollArea::Dragged(Vec2 step) {
    const Vec2 way = GetNode().ToWorld().Inverse().Direction(step);
    finger_ += {Scrolls(Axis::X) ? -way.x : 0, Scrolls(Axis::Y) ? way.y : 0};
    const Vec2 inside = Inside(finger_), over = finger_ - inside, limit = Limit();
    Put(inside + Vec2{Resist(over.x, limit.x), Resist(over.y, limit.y)});
}

} // namespace engine

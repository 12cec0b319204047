#include "engine/input/Touch.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/input/Input.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace engine {
namespace {

// The component as what it can be touched as; null when it has gone or is hidden.
template <class Target>
Target* Live(const Ref<Component>& component) {
    Component* const found = component.Get();
    return found != nullptr && found->IsLive() ? dynamic_cast<Target*>(found) : nullptr;
}

// Asks the live targets of a kind on this node and above, nearest first, until one answers true.
template <class Target, class F>
Component* Ask(const Node* node, F&& answer) {
    for (; node != nullptr; node = node->Parent()) {
        for (std::size_t i = 0; i < node->Components().size(); ++i) {
            Component* const component = node->Components()[i].get();
            Target* const target = Live<Target>(component);
            if (target != nullptr && answer(*target)) {
                return component;
            }
        }
    }
    return nullptr;
}

Component* TargetAt(Vec2 world) {
    const Graphic* const front = DrawOrder::Get().Pick(world);
    return front != nullptr ? Touch::FindTarget(front->GetNode()) : nullptr;
}

// The targets at a point of the world: those that a finger can mean there, since they are in front or below others of a
// pile, and those that are covered.
struct Reach {
    std::vector<Component*> meant, covered;
};

Reach ReachAt(Vec2 world) {
    Reach reach;
    bool isCovered = false;
    for (const Graphic* const graphic : DrawOrder::Get().PickAll(world)) {
        Component* const target = Touch::FindTarget(graphic->GetNode());
        (isCovered ? reach.covered : reach.meant).push_back(target);
        const auto* const touched = dynamic_cast<const TouchTarget*>(target);
        isCovered = isCovered || touched == nullptr || !touched->IsOfPile();
    }
    return reach;
}

template <class Targets>
bool Has(const Targets& targets, const Component* target) {
    return std::find(targets.begin(), targets.end(), target) != targets.end();
}

} // namespace

Component* Touch::FindTarget(const Node& node) {
    return Ask<TouchTarget>(&node, [](TouchTarget&) { return true; });
}

void Touch::SetEnabled(bool enabled) {
    enabled_ = enabled;
    if (!enabled && isDown_) {
        LetGo();
        End();
    }
}

void Touch::Update() {
    const Input& input = Input::Get();
    if (enabled_ && input.WentDown()) {
        Look();
        onAnyDown();
        Begin();
    }
    if (isDown_) {
        Move();
    }
    if (isDown_ && !input.IsDown()) {
        End();
    }
}

bool Touch::IsOnSpot(Vec2 screen) const {
    const Camera& camera = Camera::Main();
    return (camera.ToWorld(screen) - camera.ToWorld(spot_)).Length() < kSameSpot;
}

bool Touch::IsHasty(Vec2 screen) const {
    if (Clock::Get().IsOver(hastyUntil_) || !IsOnSpot(screen)) {
        return false;
    }
    const Component* const target = TargetAt(Camera::Main().ToWorld(screen));
    return target != nullptr && !Has(there_, target);
}

// Before anything reacts to the finger.
void Touch::Look() {
    const Vec2 screen = Input::Get().DownScreen();
    isHasty_ = IsHasty(screen);
    if (isHasty_) {
        return;
    }
    spot_ = screen;
    const Vec2 finger = Camera::Main().ToWorld(screen);
    const Reach here = ReachAt(finger);
    there_.assign(here.meant.begin(), here.meant.end());
    // All over the spot: who is quick may mean a neighbour next, but not one that goes on below the finger.
    constexpr int kReach = 2;
    for (int right = -kReach; right <= kReach; ++right) {
        for (int up = -kReach; up <= kReach; ++up) {
            const Vec2 way = Vec2{static_cast<float>(right), static_cast<float>(up)} * (kSameSpot / kReach);
            for (Component* const target : ReachAt(finger + way).meant) {
                if (!Has(there_, target) && !Has(here.covered, target)) {
                    there_.emplace_back(target);
                }
            }
        }
    }
}

void Touch::Begin() {
    if (!enabled_) {
        return; // since a moment ago
    }
    isDown_ = true;
    screen_ = Input::Get().DownScreen();
    const Vec2 finger = Camera::Main().ToWorld(screen_);
    const Graphic* const front = DrawOrder::Get().Pick(finger);
    touched_ = front != nullptr ? &front->GetNode() : nullptr;
    under_ = touched_ ? FindTarget(*touched_) : nullptr;
    pressed_ = isHasty_ ? nullptr : under_;
    isOn_ = true;
    if (pressed_) {
        landed_ = pressed_->GetNode().FromWorld(finger);
    }
    bool onlyStops = false;
    Ask<DragTarget>(touched_.Get(), [&](DragTarget& target) {
        onlyStops |= target.Held();
        return false;
    });
    if (onlyStops) {
        pressed_ = nullptr;
    }
    if (auto* const target = Live<TouchTarget>(pressed_)) {
        target->Pressed();
    }
}

void Touch::Move() {
    // Ways are measured with the camera as it is now, since it may move with the finger.
    const Camera& camera = Camera::Main();
    const Vec2 screen = Input::Get().Screen();
    const Vec2 finger = camera.ToWorld(screen);
    const Vec2 step = finger - camera.ToWorld(screen_);
    screen_ = screen;
    if (auto* const target = Live<DragTarget>(dragged_)) {
        if (step != Vec2{}) {
            target->Dragged(step);
        }
    } else if (const Vec2 way = finger - camera.ToWorld(Input::Get().DownScreen()); way.Length() > kDragBegins) {
        dragged_ = Ask<DragTarget>(touched_.Get(), [&](const DragTarget& wants) { return wants.TakesDrag(way); });
        if (auto* const begun = Live<DragTarget>(dragged_)) {
            LetGo();
            begun->DragBegan();
        }
    }

    const Ref<Component> under = TargetAt(finger);
    if (auto* const target = Live<TouchTarget>(pressed_)) {
        const bool isOn = IsOnPressed(under.Get());
        if (isOn_ && !isOn) {
            target->Left();
        }
        isOn_ = isOn;
    }
    const bool isNew = under != under_ && under != pressed_;
    under_ = under;
    if (auto* const target = Live<TouchTarget>(under); target != nullptr && isNew) {
        target->Swept();
    }
}

// A button shrinks under the finger, which must not push the finger off its edge. So the finger also counts as being
// where it landed on the target, plus its own way since.
bool Touch::IsOnPressed(const Component* under) const {
    if (pressed_ == under) {
        return true;
    }
    const Camera& camera = Camera::Main();
    const Vec2 way = camera.ToWorld(screen_) - camera.ToWorld(Input::Get().DownScreen());
    return pressed_ == TargetAt(pressed_->GetNode().ToWorld() * landed_ + way);
}

void Touch::End() {
    isDown_ = false;
    const Ref<Component> dragged = dragged_, pressed = pressed_;
    dragged_ = pressed_ = under_ = nullptr;
    if (!isHasty_) {
        hastyUntil_ = !dragged && IsOnSpot(screen_) ? Clock::Get().Now() + kDoubleTap : 0;
    }
    if (auto* const target = Live<DragTarget>(dragged)) {
        target->DragEnded();
    }
    if (auto* const target = Live<TouchTarget>(pressed)) {
        target->Released();
    }
    if (auto* const target = Live<TouchTarget>(pressed); target != nullptr && isOn_) {
        target->Clicked();
    }
}

// No click any more.
void Touch::LetGo() {
    const Ref<Component> pressed = pressed_;
    pressed_ = nullptr;
    if (auto* const target = Live<TouchTarget>(pressed)) {
        target->Released();
    }
}

} // namespace engine

/*
 * Turns the one finger into press, drag and click events, for listeners anywhere and for one
 * target in the world. The touch-down listener set in Created picks the target and notes the time;
 * Step then sends the events for each frame through Press, Drag and Release. Both halves share
 * m_CurrentClickTarget and m_GetClickTargetTime, where a time of 0 means that no click can follow.
 */
#include "ui/InputManager.h"

#include "api/Branches.h"
#include "api/Guide.h"
#include "core/MAudioManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"
#include "ui/UIManager.h"

namespace cafe {

using engine::Component;
using engine::Input;

namespace {

// Asked anew before each event, since listeners or other code may have ended the component after
// it was picked.
ISortingInput2D* Target(const Ref<Component>& component) {
    Component* const found = component.Get();
    return found != nullptr && found->IsLive() ? dynamic_cast<ISortingInput2D*>(found) : nullptr;
}

} // namespace

Vec2 InputManager::FromLowerLeft(Vec2 screen) {
    const Vec2 size = engine::Camera::ScreenSize();
    // World height per screen pixel, divided by the size of a reference pixel. Width uses the same
    // factor, so directions keep their angle. Screen y counts from the top: 200 on a screen 1000
    // high becomes 800 before scaling.
    const float unit = engine::Camera::Main().View().height / size.y / engine::Canvas::kUnit;
    return Vec2{screen.x, size.y - screen.y} * unit;
}

// The world is asked what was touched before any button can react, so that nobody taps through a pop that closes.
void InputManager::Created() {
    engine::Touch::Get().onAnyDown.Add(this, [this] {
        const Vec2 screen = Input::Get().DownScreen();
        const bool isHasty = engine::Touch::Get().IsHasty(screen);
        // A hasty touch leaves m_IsScreenTouched as the touch before it set it; Drag relies on
        // that.
        if (!isHasty) {
            const engine::Graphic* const front = engine::DrawOrder::Get().Pick(engine::Camera::Main().ToWorld(screen));
            m_IsScreenTouched = front != nullptr && UIManager::IsOnScreen(*front);
        }
        m_CurrentClickTarget = isHasty ? nullptr : TargetAt(screen);
        m_GetClickTargetTime = m_CurrentClickTarget ? engine::Clock::Get().Real() : 0;
    });
}

Component* InputManager::TargetAt(Vec2 screen) {
    if (!engine::Touch::Get().IsEnabled()) {
        return nullptr;
    }
    const std::vector<engine::Graphic*> hits = engine::DrawOrder::Get().PickAll(engine::Camera::Main().ToWorld(screen));
    const auto isOnScreen = [](const engine::Graphic* hit) { return UIManager::IsOnScreen(*hit); };
    // It has to lie in front of the rearmost thing that a screen has here.
    const auto rearmost = std::find_if(hits.rbegin(), hits.rend(), isOnScreen);
    // base() points one past the rearmost screen hit. For the hits coin, screen, chair it stops
    // before the chair, so the coin can be found and the chair can't. Without a screen hit, all
    // are tried.
    const auto end = rearmost == hits.rend() ? hits.end() : rearmost.base();
    for (auto hit = hits.begin(); hit != end; ++hit) {
        Component* const target = isOnScreen(*hit) ? nullptr : engine::Touch::FindTarget((*hit)->GetNode());
        // A target of another kind, or none, doesn't end the search; the next hit behind it is
        // tried.
        if (dynamic_cast<ISortingInput2D*>(target) != nullptr) {
            return target;
        }
    }
    return nullptr;
}

void InputManager::Step() {
    const Input& input = Input::Get();
    // In this order a touch that goes down and up within one frame still gets its press before its
    // release.
    if (input.WentDown()) {
        Press();
    }
    if (m_IsMouseDown) {
        Drag();
    }
    if (input.WentUp()) {
        Release();
    }
}

void InputManager::Press() {
    m_IsMouseDown = true;
    m_MouseDownPosition = FromLowerLeft(Input::Get().DownScreen());
    onClick();
    onPress(true);
    if (auto* const target = Target(m_CurrentClickTarget)) {
        target->OnDown();
    }
    MAudioManager::Instance().PlaySound("SoundEffect_Click");
    if (!api::Guide::Get().IsGuiding() && api::Branches::Get().IsOnShow()) {
        api::Guide::Get().HideHandTip();
    }
}

void InputManager::Drag() {
    m_DragDelta = MousePosition() - m_MouseDownPosition;
    // Once begun, a drag goes on even if the finger returns to its start. A way of 0.5 sends
    // nothing; a way of 3 sends start and first update in the same frame.
    if (!m_HasSendDragStartEvent && m_DragDelta.Length() > kDragEventThreshold) {
        m_HasSendDragStartEvent = true;
        onDragStart();
    }
    if (m_HasSendDragStartEvent) {
        onDragUpdate(m_DragDelta);
    }
    // A screen that the first half of a double tap has closed keeps the second half from what lay behind it.
    const bool isBlind = m_IsScreenTouched && engine::Touch::Get().IsHasty(Input::Get().Screen());
    if (!m_CurrentClickTarget && !isBlind && Input::Get().IsDown()) {
        m_CurrentClickTarget = GetClickTarget();
        // Release clicks only for a time above 0, so a target that the finger slid onto gets
        // OnOver and OnUp but no OnClick.
        m_GetClickTargetTime = 0; // no click
        if (auto* const target = Target(m_CurrentClickTarget)) {
            target->OnOver();
        }
    }
}

void InputManager::Release() {
    // The state is taken out before anybody is told, so listeners see the finger as up.
    // m_DragDelta stays, and onDragComplete can still read the last way.
    const bool wasDown = std::exchange(m_IsMouseDown, false);
    const Ref<Component> pressed = std::exchange(m_CurrentClickTarget, nullptr);
    // Pressed at 10.0 and released at 10.4 is a click; released at 10.6, the target gets only
    // OnUp.
    const double since = std::exchange(m_GetClickTargetTime, 0);
    m_MouseDownPosition = {};
    if (std::exchange(m_HasSendDragStartEvent, false)) {
        onDragComplete();
    }
    if (wasDown) {
        onPress(false);
    }
    if (auto* const target = Target(pressed)) {
        target->OnUp();
    }
    // A coin that somebody else has taken meanwhile hears nothing any more.
    if (auto* const target = Target(pressed);
        target != nullptr && since > 0 && engine::Clock::Get().Real() - since <= kLongestClick) {
        target->OnClick();
    }
}

} // namespace cafe

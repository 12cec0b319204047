#pragma once

#include "core/MonoSingleton.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"

namespace cafe {

// A thing in the world that takes taps, beside a touchable picture on its node or below. Not for screens: these use
// buttons.
class ISortingInput2D : public engine::TouchTarget {
public:
    virtual void OnDown() {}
    virtual void OnOver() {} // a finger that went down on nothing came over it
    virtual void OnUp() {}
    virtual void OnClick() {} // after that, when the touch was short, wherever the finger is by now

protected:
    ~ISortingInput2D() = default;
};

// What the one finger does, for those who follow it anywhere on the screen; and taps on the world, where no screen lies
// over it. Lengths are reference pixels, counted from the lower left of the screen.
class InputManager final : public MonoSingleton<InputManager> {
public:
    static constexpr bool kOutlivesGame = true;

    Listeners<> onClick; // when it goes down, whatever is there
    Listeners<bool> onPress;
    Listeners<> onDragStart;
    Listeners<Vec2> onDragUpdate; // the way since it went down, each frame
    Listeners<> onDragComplete;

    bool IsMouseDown() const { return m_IsMouseDown; }
    Vec2 MouseDownPosition() const { return m_MouseDownPosition; }
    Vec2 DragDelta() const { return m_DragDelta; }
    static Vec2 MousePosition() { return FromLowerLeft(engine::Input::Get().Screen()); }

    // What is in the world under the finger, where no screen lies over it; or null.
    static engine::Component* GetClickTarget() { return TargetAt(engine::Input::Get().Screen()); }

    void Created() override;
    void Step() override;

private:
    static Vec2 FromLowerLeft(Vec2 screen);
    static engine::Component* TargetAt(Vec2 screen);
    void Press();
    void Drag();
    void Release();

    static constexpr float kDragEventThreshold = 1;
    static constexpr double kLongestClick = 0.5; // real seconds

    bool m_IsMouseDown = false;
    bool m_HasSendDragStartEvent = false;
    bool m_IsScreenTouched = false; // by the last touch that wasn't hasty
    Vec2 m_MouseDownPosition, m_DragDelta;
    Ref<engine::Component> m_CurrentClickTarget;
    double m_GetClickTargetTime = 0; // when it was pressed
};

} // namespace cafe

#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/base/Service.h"
#include "engine/scene/Node.h"

#include <string>
#include <vector>

namespace engine {

// What a finger does to a component. Of all on the touched node and above, the nearest one hears of it.
class TouchTarget {
public:
    virtual void Pressed() {}
    virtual void Left() {}     // the finger moved off, or something covered it
    virtual void Released() {} // the finger went up, wherever it is by now, or began to drag something
    virtual void Clicked() {}  // after that, when the finger went up on it
    virtual void Swept() {}    // a finger that had gone down elsewhere came over it

    // One of many that lie on each other and are tapped quickly, like coins: the next tap may mean what lies behind it.
    virtual bool IsOfPile() const { return false; }

protected:
    ~TouchTarget() = default;
};

// Something that follows the finger, like a list. It may lie far above what was touched.
class DragTarget {
public:
    // A finger went down on it or on something in it. True: it was moving, and the finger only stops it.
    virtual bool Held() { return false; }
    // `way` is how far the finger has come since. The nearest one that wants it gets the drag, and nothing is clicked.
    virtual bool TakesDrag(Vec2 way) const = 0;
    virtual void DragBegan() {}
    virtual void Dragged(Vec2 step) = 0; // in the world, since the last call
    virtual void DragEnded() {}

protected:
    ~DragTarget() = default;
};

// Finds what the finger touches and tells it. Screen and world are picked alike: who is drawn in front is asked first.
class Touch : public Service<Touch> {
public:
    static constexpr double kDoubleTap = 0.4; // seconds that may pass between its two halves

    // Once a frame, after the input was taken.
    void Update();

    // Off: nothing can be touched. A touch under way ends without a click.
    bool IsEnabled() const { return enabled_; }
    void SetEnabled(bool enabled);

    // Whether a tap there now would be the second half of a double tap, and hit what the first half has brought there
    // or uncovered. Nobody means that, so nothing is clicked; a drag may begin.
    bool IsHasty(Vec2 screen) const;

    // The component that a tap on this node reaches: there or above; null when nobody wants it.
    static Component* FindTarget(const Node& node);

    // A finger went down, whatever is there.
    Listeners<> onAnyDown;
    // Something that was touched wants this sound to be played.
    Listeners<const std::string&> onSound;

private:
    bool IsOnSpot(Vec2 screen) const;
    void Look();
    void Begin();
    void Move();
    void End();
    void LetGo();
    bool IsOnPressed(const Component* under) const;

    static constexpr float kDragBegins = 0.1F; // 10 reference pixels
    static constexpr float kSameSpot = 0.35F;  // a thumb never hits one twice

    bool enabled_ = true;
    bool isDown_ = false;
    Ref<Node> touched_;      // what was in front where the finger went down
    Ref<Component> pressed_; // its target
    Vec2 landed_;            // where on the target, in its own units
    bool isOn_ = false;      // the finger is still there
    Ref<Component> dragged_;
    Ref<Component> under_; // the target under the finger now
    Vec2 screen_;          // where the finger was in the last frame

    // Of the last touch that wasn't hasty.
    Vec2 spot_;                         // on the screen
    std::vector<Ref<Component>> there_; // what could be touched there, or when a pile is gone
    double hastyUntil_ = 0;
    bool isHasty_ = false; // the present one
};

} // namespace engine

#pragma once

#include "engine/anim/Tween.h"
#include "engine/input/Touch.h"
#include "engine/ui/Layout.h"

namespace engine {

// Where there is more to see.
enum class ScrollWay { Down, Right, Both };
BOOST_DESCRIBE_ENUM(ScrollWay, Down, Right, Both)

// A window on something larger that the finger or the mouse wheel moves. Outside its node's rectangle nothing is seen
// or touched.
//
// Places are told by `Offset`: how far the content has gone from its start, the upper left corner, which is 0.
class ScrollArea : public Component, public DragTarget {
public:
    Node& Content() const { return *content_; }

    Vec2 Offset() const;
    // Where it may rest: from 0 to here.
    Vec2 MaxOffset() const;
    // Stops it there. Places outside are brought inside, here and below.
    void SetOffset(Vec2 offset);
    // Gets there in some seconds and calls `done`, unless a finger or another call stops it before.
    Ref<Tween> ScrollTo(Vec2 offset, float seconds, Callback<> done = {}, Ease ease = Ease::OutCubic);
    void StopMoving();

    void Created() override;
    void Hidden() override;
    void Step() override;
    void Validate() override { Prepare(); }

    bool Held() override;
    bool TakesDrag(Vec2 way) const override;
    void DragBegan() override;
    void Dragged(Vec2 step) override;
    void DragEnded() override { isDragged_ = false; }

protected:
    bool Scrolls(Axis axis) const { return way_ != (axis == Axis::X ? ScrollWay::Down : ScrollWay::Right); }
    // The finger or `ScrollTo` moves the content now.
    bool IsLed() const { return isDragged_ || scrolling_; }
    Vec2 Speed() const { return speed_; } // a second

    // Before the first use: brings content and window into the form that scrolling needs.
    void Prepare();
    virtual void SetUp();
    virtual void Moved() {}
    virtual void Wheeled(float notches);

    Ref<Node> content_; // the first child where nothing is said
    ScrollWay way_ = ScrollWay::Down;

private:
    Vec2 Inside(Vec2 offset) const;
    Vec2 Limit() const;
    bool HasWheel() const;
    void Tie(Axis axis);
    void Put(Vec2 offset);
    void Glide(Axis axis, Vec2& offset, float seconds);

    bool isPrepared_ = false;
    bool isDragged_ = false;
    Vec2 finger_; // where the content would be if its ends gave way without resistance
    Vec2 speed_;
    Vec2 last_; // offset in the last frame
    Ref<Tween> scrolling_;
    Vec2 goal_; // of `scrolling_`

    FIELDS(ScrollArea, Component, content_, way_)
};

} // namespace engine

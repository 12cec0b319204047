#pragma once

#include "engine/anim/Tween.h"
#include "engine/input/Touch.h"

namespace engine {

// A window on something larger that the finger moves. Outside its node's rectangle nothing is seen or touched.
//
// Places are told by `Offset`: how far the content has gone from its start, which is the upper left. 0 is the start.
class ScrollArea : public Component, public DragTarget {
public:
    Node& Content() const { return *content_; }

    Vec2 Offset() const;
    // Where it may rest: from 0 to here.
    Vec2 MaxOffset() const;
    // Stops it there; places outside are brought inside.
    void SetOffset(Vec2 offset);
    // The same as parts of the whole way, from 0 to 1.
    Vec2 Part() const;
    void SetPart(Vec2 part);
    // Gets there in some seconds, unless a finger stops it.
    void ScrollTo(Vec2 offset, float seconds, Ease ease = Ease::OutCubic);
    void StopMoving();
    bool IsMoving() const { return isDragged_ || scrolling_ || speed_ != Vec2{}; }

    void Created() override;
    void Hidden() override;
    void Step() override;
    void Validate() override;

    void Held() override { StopMoving(); }
    bool TakesDrag(Vec2 way) const override;
    void DragBegan() override;
    void Dragged(Vec2 step) override;
    void DragEnded() override;

protected:
    // The content moved, or the window changed its size.
    virtual void Moved() {}

    Ref<Node> content_; // the first child where nothing is said
    bool horizontal_ = false;
    bool vertical_ = true;

private:
    void Put(Vec2 offset);

    Vec2 speed_; // a second
    Vec2 finger_; // where the content would be without the resistance of its ends
    Vec2 last_, window_; // offset and size in the last frame
    bool isDragged_ = false;
    Ref<Tween> scrolling_;

    FIELDS(ScrollArea, Component, content_, horizontal_, vertical_)
};

} // namespace engine

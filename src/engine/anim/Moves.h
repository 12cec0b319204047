#pragma once

#include "engine/anim/Tween.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/Node.h"

#include <vector>

namespace engine {

// A node, named by itself or by one of its components.
class NodeOf {
public:
    template <class T>
    requires std::is_base_of_v<Object, T> NodeOf(T* object) {
        if constexpr (std::is_base_of_v<Component, T>) {
            node_ = object != nullptr ? &object->GetNode() : nullptr;
        } else {
            node_ = object;
        }
    }
    template <class T>
    requires std::is_base_of_v<Object, T> NodeOf(T& object) : NodeOf(&object) {}
    template <class T>
    NodeOf(const Ref<T>& object) : NodeOf(object.Get()) {}

    Node* Get() const { return node_; }

private:
    Node* node_ = nullptr;
};

// The usual ways to bring something to life. All start from what is there; `To` names the end, `By` the difference.
// Those of a node that is gone do nothing.

NewTween MoveTo(NodeOf node, Vec2 place, float seconds); // in the parent's units
NewTween MoveBy(NodeOf node, Vec2 way, float seconds);
NewTween MoveWorldTo(NodeOf node, Vec2 place, float seconds);
NewTween AnchoredTo(NodeOf node, Vec2 offset, float seconds);
// Through all points in turn, at one speed.
NewTween MoveAlong(NodeOf node, std::vector<Vec2> places, float seconds);

NewTween ScaleTo(NodeOf node, Vec2 scale, float seconds);
NewTween ScaleTo(NodeOf node, float scale, float seconds);
NewTween ScaleBy(NodeOf node, float difference, float seconds);
NewTween SizeTo(NodeOf node, Vec2 size, float seconds);
NewTween RotateTo(NodeOf node, float degrees, float seconds); // more than a full turn is possible

NewTween ColorTo(Ref<Graphic> graphic, Color color, float seconds);
NewTween FadeTo(Ref<Graphic> graphic, float alpha, float seconds);
NewTween FadeTo(Ref<AlphaGroup> group, float alpha, float seconds);

// How everything that opens appears: a little too small, then with a small jump in full size.
NewTween PopIn(NodeOf node);
// Grows by `strength` and swings back, `swings` times a second, ever weaker. With elasticity 0 it never gets smaller
// than it was.
NewTween Punch(NodeOf node, float strength, float seconds, float swings = 10, float elasticity = 1);
// Trembles around its place, so many times in all, and comes to rest there.
NewTween Shake(NodeOf node, float strength, float seconds, int times = 10);

} // namespace engine

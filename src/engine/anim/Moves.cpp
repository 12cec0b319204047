/*
 * Builds the ready-made tweens for place, size, turn, colour and alpha. A tween here leads a
 * property to a goal, swings it around its present value, or takes a node along a path. The
 * starting value is read in Begin, not when the tween is made, so a delayed tween or a later part
 * of a sequence sets out from what is there by then. After that, Show works out the value from the
 * time alone, so it can be called for times in any order.
 */
#include "engine/anim/Moves.h"

namespace engine {
namespace {

// Something of an object that can be read and written.
template <class Target, class V>
struct Property {
    // Plain function pointers let the properties be constexpr, and those with the same target and
    // value type share one PropertyTween class.
    V (*get)(const Target&);
    void (*set)(Target&, V);
};

// Leads a property to a value, or by a difference.
template <class Target, class V>
class PropertyTween final : public Tween {
public:
    PropertyTween(Target* target, Property<Target, V> property, V goal, float seconds, bool isRelative = false)
        : Tween(target, seconds), target_(target), property_(property), to_(goal), isRelative_(isRelative) {}

private:
    void Begin() override {
        from_ = property_.get(*target_);
        // Seek calls Begin once, so a difference is added once: from 10 by 5, each loop runs from
        // 10 to 15. For a Color, isRelative_ has no effect.
        if constexpr (!std::is_same_v<V, Color>) {
            to_ = isRelative_ ? from_ + to_ : to_;
        }
    }
    void Show(double time) override { property_.set(*target_, detail::Between(from_, to_, Progress(time))); }

    Target* target_; // the owner, so it is there whenever this runs
    Property<Target, V> property_;
    V from_{}, to_;
    bool isRelative_;
};

template <class Target, class V>
NewTween Lead(Target* target, Property<Target, V> property, V goal, float seconds, bool isRelative = false) {
    return NewTween(std::make_unique<PropertyTween<Target, V>>(target, property, goal, seconds, isRelative));
}

constexpr Property<Node, Vec2> kPlace{[](const Node& node) { return Vec2(node.Position()); },
                                      [](Node& node, Vec2 place) { node.SetPosition(place); }};
constexpr Property<Node, Vec2> kWorldPlace{[](const Node& node) { return Vec2(node.WorldPosition()); },
                                           [](Node& node, Vec2 place) {
                                               // The goal is flat, so the node's own z is handed
                                               // back with it; kScale does the same.
                                               node.SetWorldPosition({place, node.WorldPosition().z});
                                           }};
constexpr Property<Node, Vec2> kAnchored{[](const Node& node) { return node.Anchored(); },
                                         [](Node& node, Vec2 offset) { node.SetAnchored(offset); }};
constexpr Property<Node, Vec2> kScale{[](const Node& node) { return Vec2(node.Scale()); },
                                      [](Node& node, Vec2 scale) {
                                          node.SetScale({scale, node.Scale().z});
                                      }};
constexpr Property<Node, Vec2> kSize{[](const Node& node) { return node.Size(); },
                                     [](Node& node, Vec2 size) { node.SetSize(size); }};
constexpr Property<Node, float> kRotation{[](const Node& node) { return node.Rotation(); },
                                          [](Node& node, float degrees) { node.SetRotation(degrees); }};
// Carries the alpha too, so a ColorTo and a FadeTo that run at once on one graphic both write it,
// and the later one in a frame wins.
constexpr Property<Graphic, Color> kColor{[](const Graphic& graphic) { return graphic.GetColor(); },
                                          [](Graphic& graphic, Color color) { graphic.SetColor(color); }};
constexpr Property<Graphic, float> kAlpha{[](const Graphic& graphic) { return graphic.GetColor().a; },
                                          [](Graphic& graphic, float alpha) { graphic.SetAlpha(alpha); }};
constexpr Property<AlphaGroup, float> kGroupAlpha{[](const AlphaGroup& group) { return group.Alpha(); },
                                                  [](AlphaGroup& group, float alpha) { group.SetAlpha(alpha); }};

// Leaves a property where it was, after a course around it that `offset` describes for each part of the time.
template <class F>
class SwingTween final : public Tween {
public:
    SwingTween(Node* node, Property<Node, Vec2> property, float seconds, F offset)
        : Tween(node, seconds), node_(node), property_(property), offset_(offset) {}

private:
    void Begin() override { rest_ = property_.get(*node_); }
    void Show(double time) override {
        // Puts back exactly rest_ at the end, and keeps a length of 0 from being divided by. The
        // time doesn't go through Progress, so an ease set on a Swing changes nothing.
        const bool isOver = time >= Length();
        property_.set(*node_, isOver ? rest_ : offset_(rest_, static_cast<float>(time / Length())));
    }

    Node* node_;
    Property<Node, Vec2> property_;
    Vec2 rest_;
    F offset_;
};

template <class F>
NewTween Swing(Node* node, Property<Node, Vec2> property, float seconds, F offset) {
    return NewTween(std::make_unique<SwingTween<F>>(node, property, seconds, offset));
}

// Spreads the time over the length of the whole way, not over the points, so that long and short
// pieces are passed at the same speed.
class PathTween final : public Tween {
public:
    PathTween(Node* node, std::vector<Vec2> places, float seconds)
        : Tween(node, seconds), node_(node), places_(std::move(places)) {}

private:
    void Begin() override {
        // The node's own place becomes the first point. So places_ is not empty when Show runs,
        // and an empty list leaves the node where it is.
        places_.insert(places_.begin(), Vec2(node_->Position()));
        for (std::size_t i = 1; i < places_.size(); ++i) {
            way_ += (places_[i] - places_[i - 1]).Length();
        }
    }
    void Show(double time) override {
        const float part = Progress(time);
        float left = way_ * part;
        // Uses up the distance piece by piece. With pieces of 30 and 10 and part 0.9, left is 36;
        // the first piece takes 30, and the node stands at 6/10 of the second.
        for (std::size_t i = 1; i < places_.size() && part < 1; ++i) {
            const float piece = (places_[i] - places_[i - 1]).Length();
            if (left <= piece) {
                // Two equal points in a row give a piece of 0, by which left can't be divided.
                node_->SetPosition(piece > 0 ? Lerp(places_[i - 1], places_[i], left / piece) : places_[i]);
                return;
            }
            left -= piece;
        }
        // Reached with a part of 1 or more, so an ease that overshoots doesn't carry the node past
        // the last point; also when rounding leaves a rest behind the last piece.
        node_->SetPosition(places_.back());
    }

    Node* node_;
    std::vector<Vec2> places_;
    float way_ = 0;
};

} // namespace

NewTween MoveTo(NodeOf node, Vec2 place, float seconds) {
    return Lead(node.Get(), kPlace, place, seconds);
}
NewTween MoveBy(NodeOf node, Vec2 way, float seconds) {
    // The way counts from the place at Begin, so several of these in a sequence add up.
    return Lead(node.Get(), kPlace, way, seconds, true);
}
NewTween MoveWorldTo(NodeOf node, Vec2 place, float seconds) {
    // Start and goal are both world points, so each Show puts the node on the same line even if
    // its parent has moved.
    return Lead(node.Get(), kWorldPlace, place, seconds);
}
NewTween AnchoredTo(NodeOf node, Vec2 offset, float seconds) {
    return Lead(node.Get(), kAnchored, offset, seconds);
}
NewTween MoveAlong(NodeOf node, std::vector<Vec2> places, float seconds) {
    // Linear keeps the speed even; an Eased chained by the caller replaces it.
    return NewTween(std::make_unique<PathTween>(node.Get(), std::move(places), seconds)).Eased(Ease::Linear);
}

NewTween ScaleTo(NodeOf node, Vec2 scale, float seconds) {
    return Lead(node.Get(), kScale, scale, seconds);
}
NewTween ScaleTo(NodeOf node, float scale, float seconds) {
    return ScaleTo(node, Vec2{scale, scale}, seconds);
}
NewTween ScaleBy(NodeOf node, float difference, float seconds) {
    // Adds to the scale and doesn't multiply it: a difference of 0.2 makes 1.2 of 1, and 2.2 of 2.
    return Lead(node.Get(), kScale, Vec2{difference, difference}, seconds, true);
}
NewTween SizeTo(NodeOf node, Vec2 size, float seconds) {
    return Lead(node.Get(), kSize, size, seconds);
}
NewTween RotateTo(NodeOf node, float degrees, float seconds) {
    return Lead(node.Get(), kRotation, degrees, seconds);
}

NewTween ColorTo(Ref<Graphic> graphic, Color color, float seconds) {
    return Lead(graphic.Get(), kColor, color, seconds);
}
NewTween FadeTo(Ref<Graphic> graphic, float alpha, float seconds) {
    return Lead(graphic.Get(), kAlpha, alpha, seconds);
}
NewTween FadeTo(Ref<AlphaGroup> group, float alpha, float seconds) {
    return Lead(group.Get(), kGroupAlpha, alpha, seconds);
}

NewTween PopIn(NodeOf node) {
    if (node.Get() != nullptr) {
        // Set at the call and not in Begin, so a delayed PopIn already waits at 0.8. OutBack
        // overshoots by a tenth of the way of 0.2, so the scale peaks at about 1.02.
        node.Get()->SetScale(0.8F);
    }
    return ScaleTo(node, 1, 0.1F).Eased(Ease::OutBack);
}

NewTween Punch(NodeOf node, float strength, float seconds, float swings, float elasticity) {
    return Swing(node.Get(), kScale, seconds, [=](Vec2 rest, float part) {
        // A whole number of waves, at least one, lets the sine end at 0. Ten swings a second over
        // 0.3 s make 3 waves; over 0.02 s, round gives 0 and max makes it 1. With strength 0.2 and
        // 3 waves, the first peak is about 0.18, since 1 - part has already begun to shrink it.
        const float swing = std::sin(2 * kPi * std::max(1.0F, std::round(swings * seconds)) * part) * (1 - part);
        const float change = strength * (swing < 0 ? swing * elasticity : swing);
        return rest + Vec2{change, change};
    });
}

NewTween Shake(NodeOf node, float strength, float seconds, int times) {
    return Swing(node.Get(), kPlace, seconds, [=](Vec2 rest, float part) {
        // Each jerk goes another way; these angles never repeat, and are the same in each run.
        const float at = part * static_cast<float>(times);
        // The whole part of `at` picks the direction, the rest runs one arc out and back, so the
        // direction changes only while the node is at rest_. With 10 times and part 0.25, `at` is
        // 2.5: the third jerk is at its widest, 0.75 of strength.
        const float angle = std::floor(at) * 2.4F, reach = std::sin((at - std::floor(at)) * kPi) * (1 - part);
        return rest + Vec2{std::cos(angle), std::sin(angle)} * (strength * reach);
    });
}

} // namespace engine

#pragma once

#include "engine/scene/Component.h"

namespace engine {

enum class SortingLayer { Background = -1, Default = 0, UI = 1 };
BOOST_DESCRIBE_ENUM(SortingLayer, Background, Default, UI)

// Makes everything below its node count as one thing when the scene is sorted.
//
// Order of drawing: layer, then order, then depth (smaller world z in front), then the tree. Inside a group: the
// graphics' own order, then the tree. A group inside a group is one piece of it, unless it sorts for itself: then it
// takes its place among the outermost ones, wherever it hangs.
class SortingGroup : public Component {
public:
    SortingLayer Layer() const { return layer_; }
    int Order() const { return order_; }
    bool SortsForItself() const { return ownSorting_; }
    void SetLayer(SortingLayer layer);
    void SetOrder(int order);
    void SetSortsForItself(bool own);

private:
    SortingLayer layer_ = SortingLayer::Default;
    int order_ = 0;
    bool ownSorting_ = false;

    FIELDS(SortingGroup, Component, layer_, order_, ownSorting_)
};

// Fades everything below its node, and may let taps through.
class AlphaGroup final : public Component {
public:
    float Alpha() const { return alpha_; }
    void SetAlpha(float alpha);
    // Off: nothing below takes taps.
    bool TakesTaps() const { return takesTaps_; }
    void SetTakesTaps(bool takesTaps);

private:
    float alpha_ = 1;
    bool takesTaps_ = true;

    FIELDS(AlphaGroup, Component, alpha_, takesTaps_)
};

// Shows what lies below its node only inside the node's rectangle; taps outside miss it, too.
class ClipArea final : public Component {
    FIELDS(ClipArea, Component)
};

} // namespace engine

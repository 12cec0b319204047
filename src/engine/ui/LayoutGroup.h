#pragma once

#include "engine/ui/Layout.h"
#include "engine/ui/Preferred.h"

namespace engine {

// Room left free inside the edges of a node.
struct Padding {
    float left = 0, top = 0, right = 0, bottom = 0;

    constexpr float Before(Axis axis) const { return axis == Axis::X ? left : top; }
    constexpr float Sum(Axis axis) const { return axis == Axis::X ? left + right : top + bottom; }

    RECORD(Padding, left, top, right, bottom)
};

// Places the active children of its node, in their order. One that was given no width or height gets what its content
// needs.
class LayoutGroup : public Component, public HasPreferredSize {
public:
    void Shown() override;
    Vec2 PreferredSize() const override { return {Preferred(Axis::X), Preferred(Axis::Y)}; }

    virtual void Arrange(Axis axis) = 0;
    virtual float Preferred(Axis axis) const = 0;

protected:
    explicit LayoutGroup(Vec2 align) : align_(align) {}

    std::vector<Node*> Items() const;
    // Between the paddings.
    float Room(Axis axis) const;
    // Where a line of that length begins, from the left or the top.
    float Start(Axis axis, float length) const;
    // `from` is counted from the left or the top edge of this node.
    void Place(Node& item, Axis axis, float from) const;

    Padding padding_;
    Vec2 align_; // of everything in the room: 0 left or bottom, 0.5 centre, 1 right or top
    bool reverse_ = false;

    FIELDS(LayoutGroup, Component, padding_, align_, reverse_)
};

// One after the other. Children keep their size, unless they fit their content or the group sizes them.
class LineLayout : public LayoutGroup {
public:
    void Arrange(Axis axis) override;
    float Preferred(Axis axis) const override;

protected:
    LineLayout(Axis line, Vec2 align) : LayoutGroup(align), line_(line) {}

private:
    bool Fits(Axis axis) const { return axis == Axis::X ? fitWidth_ : fitHeight_; }
    bool Expands(Axis axis) const { return axis == Axis::X ? expandWidth_ : expandHeight_; }

    Axis line_;
    float spacing_ = 0;
    bool fitWidth_ = false, fitHeight_ = false;       // children get the size that they prefer
    bool expandWidth_ = false, expandHeight_ = false; // they share all the room evenly; across the line each gets all

    FIELDS(LineLayout, LayoutGroup, spacing_, fitWidth_, fitHeight_, expandWidth_, expandHeight_)
};

class RowLayout final : public LineLayout {
public:
    RowLayout() : LineLayout(Axis::X, {0.5F, 0.5F}) {}
    FIELDS(RowLayout, LineLayout)
};

class ColumnLayout final : public LineLayout {
public:
    ColumnLayout() : LineLayout(Axis::Y, {0.5F, 1}) {}
    FIELDS(ColumnLayout, LineLayout)
};

// Cells of one size, row after row.
class GridLayout final : public LayoutGroup {
public:
    GridLayout() : LayoutGroup({0.5F, 1}) {}

    void Arrange(Axis axis) override;
    float Preferred(Axis axis) const override;

private:
    int Columns() const;

    Vec2 cellSize_{100, 100};
    Vec2 spacing_;
    int columns_ = 0; // 0: as many as the node is wide

    FIELDS(GridLayout, LayoutGroup, cellSize_, spacing_, columns_)
};

} // namespace engine

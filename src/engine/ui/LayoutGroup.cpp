/*
 * Sizes, places and measures the children of a node, one axis at a time. Sizes are set before
 * places, since alignment needs the total length and a position depends on the item's own size and
 * pivot. Asked for its preferred length, a group adds up the same items without moving them.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/LayoutItem.h"

#include <algorithm>

namespace engine {

COMPONENT(RowLayout);
COMPONENT(ColumnLayout);
COMPONENT(GridLayout);

void LayoutGroup::Shown() {
    GetNode().SetArranges(true);
}

std::vector<Node*> LayoutGroup::Items() const {
    std::vector<Node*> items;
    for (const auto& child : GetNode().Children()) {
        const auto* const item = child->Get<LayoutItem>();
        if (child->IsActiveSelf() && !child->IsGone() && (item == nullptr || !item->IsIgnored())) {
            items.push_back(child.get());
        }
    }
    if (reverse_) {
        std::reverse(items.begin(), items.end());
    }
    return items;
}

float LayoutGroup::Room(Axis axis) const {
    return Along(axis, GetNode().Size()) - padding_.Sum(axis);
}

float LayoutGroup::Start(Axis axis, float length) const {
    // Alignment counts upward but lengths count down from the top, hence the flip. With 10 of
    // padding, 200 of room, a length of 120 and an alignment of 0.5, a row begins at 10 + 40 = 50.
    const float before = axis == Axis::X ? align_.x : 1 - align_.y;
    return padding_.Before(axis) + (Room(axis) - length) * before;
}

void LayoutGroup::Place(Node& item, Axis axis, float from) const {
    const Rect own = GetNode().LocalRect();
    const Vec2 size = item.Size(), pivot = item.Pivot();
    Vec2 at = item.Position();
    if (axis == Axis::X) {
        at.x = own.x + from + size.x * pivot.x;
    } else {
        at.y = own.Top() - from - size.y * (1 - pivot.y);
    }
    item.SetPosition(at);
}

// ---- lines

namespace {

// What was given no size follows its content from now on.
void FitUnsized(Node& item, Axis axis) {
    // Once sized, the length is no longer 0, so the wish to follow the content is kept in a
    // component.
    if (Along(axis, item.Size()) == 0 && item.Get<HasPreferredSize>() != nullptr) {
        item.GetOrAdd<FitContent>().SetFits(axis, true);
    }
}

} // namespace

void LineLayout::Arrange(Axis axis) {
    const std::vector<Node*> items = Items();
    const bool isLine = axis == line_;
    const float gaps = isLine && !items.empty() ? spacing_ * static_cast<float>(items.size() - 1) : 0;
    // Three items in 320 with gaps of 10 get (320 - 20) / 3 = 100 each. An empty line divides by 1
    // instead of 0.
    const float share = (Room(axis) - gaps) / (isLine ? static_cast<float>(std::max<std::size_t>(items.size(), 1)) : 1);
    float length = gaps;
    for (Node* const item : items) {
        if (Expands(axis)) {
            Layout::SetSize(*item, axis, share);
        } else {
            FitUnsized(*item, axis);
            Layout::SetSize(*item, axis, Layout::Wanted(*item, axis, Fits(axis)));
        }
        length += Along(axis, item->Size());
    }
    float from = Start(axis, length);
    for (Node* const item : items) {
        const float size = Along(axis, item->Size());
        Place(*item, axis, isLine ? from : Start(axis, size));
        from += size + spacing_;
    }
}

float LineLayout::Preferred(Axis axis) const {
    float length = 0;
    const std::vector<Node*> items = Items();
    for (const Node* const item : items) {
        const float size = Layout::Wanted(*item, axis, Fits(axis));
        length = axis == line_ ? length + size : std::max(length, size);
    }
    if (axis == line_ && !items.empty()) {
        length += spacing_ * static_cast<float>(items.size() - 1);
    }
    return length + padding_.Sum(axis);
}

// ---- grid

int GridLayout::Columns() const {
    // The last column needs no gap after it, so one is added to the room: 320 with cells of 100
    // and gaps of 10 gives 330 / 110 = 3. The small extra keeps a result just below 3 from
    // becoming 2.
    const float fitting = std::floor((Room(Axis::X) + spacing_.x) / (cellSize_.x + spacing_.x) + 0.001F);
    return columns_ > 0 ? columns_ : std::max(1, static_cast<int>(fitting));
}

void GridLayout::Arrange(Axis axis) {
    const int columns = Columns();
    const float size = Along(axis, cellSize_), step = size + Along(axis, spacing_);
    // A row that isn't full begins where full ones do.
    const float fullRow = static_cast<float>(columns) * step - Along(axis, spacing_);
    // A full row wider than the room is not used; the columns that hold items are aligned instead.
    const bool hasFullRows = axis == Axis::X && fullRow <= Room(axis);
    const float start = Start(axis, hasFullRows ? fullRow : Preferred(axis) - padding_.Sum(axis));
    int index = 0;
    for (Node* const item : Items()) {
        Layout::SetSize(*item, axis, size);
        const int place = axis == Axis::X ? index % columns : index / columns;
        Place(*item, axis, start + static_cast<float>(place) * step);
        ++index;
    }
}

float GridLayout::Preferred(Axis axis) const {
    const int count = static_cast<int>(Items().size()), columns = Columns();
    // Rows round up: 7 items in 3 columns need (7 + 2) / 3 = 3.
    const int places = axis == Axis::X ? std::min(count, columns) : (count + columns - 1) / columns;
    const float gap = Along(axis, spacing_);
    // Without items the sum would be minus one gap, so it is held at 0 and only the padding is
    // left.
    return std::max(0.0F, static_cast<float>(places) * (Along(axis, cellSize_) + gap) - gap) + padding_.Sum(axis);
}

} // namespace engine

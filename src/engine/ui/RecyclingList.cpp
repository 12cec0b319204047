/*
 * Shows a list of any length with few nodes: only entries whose line touches the window have one,
 * and a node whose entry leaves is used again. SetCount and SetLengths store the entries, Measure
 * turns them into the start of each line, and ShowRows searches these starts for the entries in
 * sight, which FillRows places and fills. Scrolling comes in through Moved and fills only what is
 * new in sight; a change of entries or window size fills all rows in sight anew.
 */
#include "engine/ui/RecyclingList.h"

#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

#include <algorithm>

namespace engine {

COMPONENT(RecyclingList);

void RecyclingList::SetUp() {
    Node& window = GetNode();
    // The pattern is taken before the content is made and put first, or Child(0) would be the
    // content. Both are settled before ScrollArea::SetUp, which would otherwise take the first
    // child, the pattern, as its content.
    if (!row_) {
        row_ = window.ChildCount() > 0 ? *window.Child(0) : Node::Make("Row", &window);
        row_->SetActive(false);
    }
    if (!content_) {
        content_ = Node::Make("Content", &window);
        content_->SetFirstSibling();
    }
    while (content_->ChildCount() > 0) { // rows of the list that this one is a copy of
        content_->Child(0)->DestroyNow();
    }
    ScrollArea::SetUp();
}

// ---- entries

void RecyclingList::SetCount(int count) {
    // The list may be given its entries before Created has run, and Measure needs the pattern and
    // the content.
    Prepare();
    count_ = std::max(0, count);
    lengths_.clear();
    Measure();
    ShowRows(true);
}

void RecyclingList::SetLengths(std::vector<float> lengths) {
    Prepare();
    count_ = static_cast<int>(lengths.size());
    lengths_ = std::move(lengths);
    Measure();
    ShowRows(true);
}

float RecyclingList::Length(int index) const {
    return lengths_.empty() ? PatternLength() : lengths_[static_cast<std::size_t>(index)];
}

// With two columns, five entries of length 100, a gap of 5 and 10 before the first, the starts are
// 10, 115 and 220, and 325 behind the last; the content is 325 - 5 long, plus the padding at the
// end. A line is as long as its longest entry.
void RecyclingList::Measure() {
    const float gap = Along(Way(), spacing_), usual = PatternLength();
    starts_.clear();
    float start = padding_.x;
    for (int index = 0; index < count_; index += columns_) {
        starts_.push_back(start);
        float length = usual;
        if (!lengths_.empty()) {
            const auto begin = lengths_.begin() + index;
            length = *std::max_element(begin, begin + std::min(columns_, count_ - index));
        }
        start += length + gap;
    }
    starts_.push_back(start);
    window_ = GetNode().Size();
    Layout::SetSize(*content_, Way(), count_ > 0 ? start - gap + padding_.y : 0);
    // SetOffset stops every movement, so it is called only when nothing moves; a drag, a tween or
    // a glide goes on.
    if (!IsLed() && Speed() == Vec2{}) {
        SetOffset(Offset()); // the list may have become shorter than that
    }
}

Vec2 RecyclingList::OffsetOf(int index, float part) const {
    if (count_ == 0) {
        return {};
    }
    index = std::clamp(index, 0, count_ - 1);
    const float start = starts_[static_cast<std::size_t>(index / columns_)], end = start + Length(index);
    Vec2 offset;
    // An entry from 220 to 320 in a window of 300, with a padding of 10 at both ends, gives 210
    // for part 0, 120 for 0.5 and 30 for 1. The result may lie outside the ends; SetOffset brings
    // it inside.
    Along(Way(), offset) = Lerp(start - padding_.x, end + padding_.y - Window(), part);
    return offset;
}

// ---- rows

Node* RecyclingList::Row(int index) const {
    const auto row = std::find_if(rows_.begin(), rows_.end(), [&](const Shown& each) { return each.index == index; });
    return index >= 0 && row != rows_.end() ? row->node.Get() : nullptr;
}

void RecyclingList::LateStep() {
    if (isStale_ || GetNode().Size() != window_) {
        // Cleared first, so that a fill that changes the list once more is noticed at the next
        // LateStep.
        isStale_ = false;
        Measure();
        ShowRows(true);
    }
}

void RecyclingList::ShowRows(bool anew) {
    if (isFilling_) {
        isStale_ = true; // whoever fills a row changed the list; it is shown anew after that
        return;
    }
    if (starts_.empty()) {
        return; // nothing was counted yet
    }
    const float from = Along(Way(), Offset()), to = from + Window();
    // The lines in sight run from the last one that starts at or before `from` to the last one
    // that starts before `to`. With starts 10, 115, 220, 325, two columns and a window from 120 to
    // 220, these are entries 2 and 3. Above the first line the search gives -1, which the clamp
    // makes 0.
    const auto lineBehind = std::lower_bound(starts_.begin(), starts_.end(), to);
    const auto line = std::upper_bound(starts_.begin(), lineBehind, from);
    const int end = std::min(count_, static_cast<int>(lineBehind - starts_.begin()) * columns_);
    const int first = std::clamp(static_cast<int>(line - starts_.begin() - 1) * columns_, 0, end);
    if (anew || first != first_ || end != end_) {
        FillRows(first, end, anew);
    }
    Arranged();
}

void RecyclingList::FillRows(int first, int end, bool anew) {
    first_ = first;
    end_ = end;
    isFilling_ = true;
    isStale_ = false;
    std::erase_if(rows_, [](const Shown& row) { return !row.node; });
    // Rows out of sight are freed before any is taken, so that TakeRow finds them and copies the
    // pattern only when none is left.
    for (Shown& row : rows_) {
        if (row.index < first || row.index >= end) {
            row.index = -1;
        }
    }
    // A fill that changes the list makes starts and count differ from `first` and `end`, so the
    // loop stops there and LateStep shows everything anew.
    for (int index = first; index < end && !isStale_; ++index) {
        Node* row = Row(index);
        if (row != nullptr && !anew) {
            continue;
        }
        if (row == nullptr) {
            row = TakeRow(index).node.Get();
        }
        Place(*row, index);
        row->SetActive(true);
        fill_(index, *row);
    }
    // Hidden only now: a freed row that was taken again above stays active all along.
    for (const Shown& row : rows_) {
        if (row.index < 0 && row.node) {
            row.node->SetActive(false);
        }
    }
    isFilling_ = false;
}

RecyclingList::Shown& RecyclingList::TakeRow(int index) {
    for (Shown& row : rows_) {
        if (row.index < 0 && row.node) {
            row.index = index;
            return row;
        }
    }
    return rows_.emplace_back(Templates::Get().Copy(*row_, content_.Get()), index);
}

void RecyclingList::Place(Node& row, int index) const {
    const Axis way = Way(), across = way == Axis::X ? Axis::Y : Axis::X;
    Vec2 min = row_->AnchorMin(), max = row_->AnchorMax(), at = row_->Anchored();
    Along(way, min) = Along(way, max) = way == Axis::X ? 0 : 1;
    row.SetAnchors(min, max);

    const float start = starts_[static_cast<std::size_t>(index / columns_)], length = Length(index);
    Layout::SetSize(row, way, length);
    const float pivot = Along(way, row.Pivot());
    // Y points up, so a vertical list goes into the negative: start 220, length 100 and pivot 0.5
    // give -270.
    Along(way, at) = way == Axis::X ? start + length * pivot : -start - length * (1 - pivot);

    // Lanes lie evenly around the pattern's own place: -1, 0, 1 for three columns, -0.5 and 0.5
    // for two.
    const float lane = static_cast<float>(index % columns_) - static_cast<float>(columns_ - 1) / 2;
    const float step = Along(across, row_->Size()) + Along(across, spacing_);
    Along(across, at) += across == Axis::X ? lane * step : -lane * step;
    row.SetAnchored(at);
}

} // namespace engine

#pragma once

#include "engine/ui/ScrollArea.h"

#include <vector>

namespace engine {

// A list of any length that needs only as many rows as can be seen. Its first child is the pattern of all rows.
//
//     m_List->Bind(this, &Pop_Bag::FillRow);      // void FillRow(int index, Node& row)
//     m_List->SetCount(goods.size());
class RecyclingList : public ScrollArea {
public:
    // `fill` shows an entry in a row, which may have shown another one before.
    template <class... T>
    void Bind(T... fill) {
        fill_ = Callback<int, Node&>(fill...);
    }

    // The entries changed: all rows in sight are filled anew. The list stays where it is, as far as it is that long.
    void SetCount(int count);
    // The same for rows that aren't all as long as their pattern: the height of each (its width, in a horizontal list).
    void SetLengths(std::vector<float> lengths);
    void Refresh() { ShowRows(true); }
    int Count() const { return count_; }

    // The row that shows an entry now; null when it is out of sight.
    Node* Row(int index) const;
    // Where an entry lies at the start of the window (0), in its middle (0.5) or at its end (1).
    Vec2 OffsetOf(int index, float part = 0) const;
    void JumpTo(int index, float part = 0) { SetOffset(OffsetOf(index, part)); }

    void LateStep() override;

protected:
    struct Shown {
        Ref<Node> node;
        int index; // -1: free
    };
    const std::vector<Shown>& Rows() const { return rows_; }

    void SetUp() override;
    void Moved() override { ShowRows(false); }
    // The rows are where they belong, after each move and each change.
    virtual void Arranged() {}

    Axis Way() const { return way_ == ScrollWay::Right ? Axis::X : Axis::Y; }
    float Window() const { return Along(Way(), GetNode().Size()); }
    float PatternLength() const { return Along(Way(), row_->Size()); }
    // Finds out where all rows lie.
    virtual void Measure();

    Vec2 spacing_;
    Vec2 padding_; // free room before the first row and behind the last one

private:
    float Length(int index) const;
    void ShowRows(bool anew);
    void FillRows(int first, int end, bool anew);
    Shown& TakeRow(int index);
    void Place(Node& row, int index) const;

    Ref<Node> row_;   // the pattern
    int columns_ = 1; // entries side by side (one above the other, in a horizontal list)

    Callback<int, Node&> fill_;
    int count_ = 0;
    std::vector<float> lengths_; // empty: all as long as the pattern
    std::vector<float> starts_;  // of each line, and of one more behind the last
    std::vector<Shown> rows_;
    int first_ = 0, end_ = 0; // the entries in sight
    Vec2 window_;             // its size when that was found out
    bool isFilling_ = false;
    bool isStale_ = false; // changed while it was being filled

    FIELDS(RecyclingList, ScrollArea, row_, columns_, spacing_, padding_)
};

} // namespace engine

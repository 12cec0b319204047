/*
 * Keeps a scrolling list centred on one current page. Drags and wheel turns pick an index, and
 * selecting it scrolls there, updates the dots and reports the page if it changed; measuring and
 * the late step bring the view back when the window or the number of pages changes.
 */
#include "engine/ui/PageView.h"

#include "engine/draw/Graphic.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

namespace engine {

COMPONENT(PageView);

void PageView::Select(int index, float seconds) {
    index = std::clamp(index, 0, std::max(0, Count() - 1));
    ScrollTo(OffsetOf(index, 0.5F), seconds);
    if (index != current_) {
        current_ = index;
        ShowDots();
        onPage(index);
    }
}

void PageView::DragEnded() {
    RecyclingList::DragEnded();
    constexpr float kPush = 0.2F;  // seconds for which the finger's speed counts
    constexpr float kTurns = 0.2F; // of a page: the next one comes
    // Pages of 300 with gaps of 20 are 320 apart: 40 dragged plus a speed of 200 for 0.2 seconds
    // makes 80, a quarter of a page, and turns to the next.
    const Vec2 way = Offset() + Speed() * kPush - OffsetOf(current_, 0.5F);
    const float pages = Along(Way(), way) / (PatternLength() + Along(Way(), spacing_));
    Select(current_ + (pages > kTurns ? 1 : pages < -kTurns ? -1 : 0));
}

// One page at a time, however fast the wheel spins.
void PageView::Wheeled(float notches) {
    if (!IsLed()) {
        Select(current_ + (notches > 0 ? 1 : -1));
    }
}

void PageView::LateStep() {
    RecyclingList::LateStep();
    constexpr float kSame = 0.01F;
    if (!IsLed() && (Offset() - OffsetOf(current_, 0.5F)).Length() > kSame) {
        JumpTo(current_, 0.5F); // the window changed, or was hidden on the way
    }
}

void PageView::Measure() {
    const float room = std::max(0.0F, (Window() - PatternLength()) / 2);
    padding_ = {room, room}; // so that the first and the last page reach the middle
    RecyclingList::Measure();
    // When pages were taken away the last one left is selected, in 0 seconds.
    if (current_ >= Count() && Count() > 0) {
        Select(Count() - 1, 0);
    }
    ShowDots();
}

void PageView::Arranged() {
    if (onPlace.IsEmpty()) {
        return;
    }
    const float pace = PatternLength() + Along(Way(), spacing_);
    for (const Shown& page : Rows()) {
        if (page.index >= 0 && page.node) {
            const float way = Along(Way(), OffsetOf(page.index, 0.5F) - Offset());
            // 0.5 is the middle; a page one step further on gives 1 and one step back gives 0, and
            // pages beyond stay there.
            onPlace(*page.node, std::clamp(0.5F + way / pace / 2, 0.0F, 1.0F));
        }
    }
}

void PageView::ShowDots() const {
    if (!dots_ || dots_->ChildCount() == 0) {
        return;
    }
    constexpr float kPale = 0.4F;
    const auto count = static_cast<std::size_t>(Count());
    while (dots_->ChildCount() < count) {
        Templates::Get().Copy(*dots_->Child(0), dots_.Get());
    }
    for (std::size_t i = 0; i < dots_->ChildCount(); ++i) {
        Node& dot = *dots_->Child(i);
        // Spare dots are hidden, not removed, so they serve again when pages return; a single page
        // shows none.
        dot.SetActive(i < count && count > 1);
        if (auto* const seen = dot.Get<Graphic>()) {
            seen->SetAlpha(i == static_cast<std::size_t>(current_) ? 1 : kPale);
        }
    }
}

} // namespace engine

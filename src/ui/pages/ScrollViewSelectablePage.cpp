/*
 * Turns the pages of a list by button and reports the index through onSelectPage, at once after
 * FocusAt and at the end of the scroll after Turn.
 */
#include "ui/pages/ScrollViewSelectablePage.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ScrollViewSelectablePage);

void ScrollViewSelectablePage::Created() {
    GameBase::Created();
    LeftButton->onClick.Add(this, &ScrollViewSelectablePage::OnClickButtonLeft);
    RightButton->onClick.Add(this, &ScrollViewSelectablePage::OnClickButtonRight);
}

void ScrollViewSelectablePage::Started() {
    GameBase::Started();
    FocusAt(Index_);
}

void ScrollViewSelectablePage::FocusAt(int dataIndex) {
    ScrollView->JumpTo(dataIndex);
    Index_ = dataIndex;
    OnScrollComplete();
}

void ScrollViewSelectablePage::Turn(int step) {
    const int count = ScrollView->Count(), next = Index_ + step;
    // An empty list stops here too, which keeps the modulo below from dividing by 0.
    if (count == 0 || (!Repeatable && (next < 0 || next >= count))) {
        return;
    }
    Index_ = next;
    // Index_ may leave the range, the scroll target may not: with 5 pages, next = -1 gives (-1 +
    // 5) % 5 = 4.
    const int page = (next % count + count) % count;
    ScrollView->ScrollTo(ScrollView->OffsetOf(page), TweenTime, {this, &ScrollViewSelectablePage::OnScrollComplete});
}

} // namespace cafe

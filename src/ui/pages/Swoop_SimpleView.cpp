/*
 * Keeps the selected index in step with a PageView, whether the view reports a page or a caller
 * picks one; both ways meet in UpdateSelection, which ignores the index it already has.
 */
#include "ui/pages/Swoop_SimpleView.h"

namespace cafe {

void Swoop_View::Validate() {
    GameBase::Validate();
    if (!scroller) {
        scroller = GetNode().GetBelow<engine::PageView>(true);
    }
}

void Swoop_View::Created() {
    GameBase::Created();
    scroller->onPage.Add(this, &Swoop_View::UpdateSelection);
    scroller->onPlace.Add(this, &Swoop_View::PlaceCell);
}

void Swoop_View::SetCount(int count) {
    scroller->Bind(this, &Swoop_View::FillCell);
    scroller->SetCount(count);
}

void Swoop_View::SelectCell(int index) {
    if (index >= 0 && index < scroller->Count() && index != selected_) {
        // Noted before the scroll starts, so the view's own report of this page no longer counts
        // as a change.
        UpdateSelection(index);
        scroller->Select(index, 0.35F);
    }
}

void Swoop_View::UpdateSelection(int index) {
    if (index != selected_) {
        selected_ = index;
        scroller->Refresh();
        onSelectionChanged(index);
    }
}

} // namespace cafe

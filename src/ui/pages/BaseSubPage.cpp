/*
 * Runs a tab's page: the toggle decides whether the view is shown and whether the subclass hears
 * of a selection or its end. Opening the pop and switching tabs both lead to OnToggleValueChanged,
 * which fills the list from ProvideDatas at each selection.
 */
#include "ui/pages/BaseSubPage.h"

#include "api/Guide.h"
#include "core/LLog.h"

namespace cafe {

void BaseSubPage::Created() {
    PopPage::Created();
    if (PageToggle) {
        PageToggle->onChanged.Add(this, &BaseSubPage::OnToggleValueChanged);
    }
    if (PageView == &GetNode()) {
        LLog::w("", "子页面的内容应放置在该对象的子节点下");
    }
}

// ---- which page is in front

void BaseSubPage::OnBasePopOpened() {
    PopPage::OnBasePopOpened();
    const bool isFocused = focusFlag_ && PageToggle && !PageToggle->IsOn();
    if (isFocused) {
        PageToggle->SetOn(true);
    } else {
        // No SetOn happens on this path, so the handler is called by hand. A page without a toggle
        // counts as selected.
        OnToggleValueChanged(!PageToggle || PageToggle->IsOn());
    }
}

void BaseSubPage::Focus() {
    focusFlag_ = true;
    if (GetNode().IsActive() && PageToggle) {
        PageToggle->SetOn(true);
    }
}

void BaseSubPage::OnToggleValueChanged(bool isOn) {
    if (PageView) {
        PageView->SetActive(isOn);
    }
    if (isOn) {
        OnPageSelected();
        TryUpdateScrollView();
        return;
    }
    OnPageDeselecte();
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
}

// ---- its list

const ScrollViewDatas& BaseSubPage::ProvideDatas() {
    static const ScrollViewDatas none;
    return none;
}

engine::RecyclingList* BaseSubPage::List() const {
    if (list_) {
        return list_.Get();
    }
    return UseDefaultScrollViewUpdate && PageView ? PageView->Get<engine::RecyclingList>() : nullptr;
}

void BaseSubPage::TryUpdateScrollView() {
    engine::RecyclingList* const list = List();
    if (list == nullptr) {
        return;
    }
    // The exchange returns the old flag, so binding and InitScrollViewExtrac happen at the first
    // fill only; later fills just set the count.
    if (!std::exchange(isListReady_, true)) {
        list->Bind(this, &BaseSubPage::OnItemUpdated);
        InitScrollViewExtrac(*list);
    }
    list->SetCount(static_cast<int>(ProvideDatas().size()));
}

void BaseSubPage::OnItemUpdated(int index, engine::Node& cell) {
    IScrollViewItem::Update(cell, index, ProvideDatas());
}

} // namespace cafe

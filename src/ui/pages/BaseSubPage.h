#pragma once

#include "engine/ui/Toggle.h"
#include "ui/PopBase.h"
#include "ui/pages/ScrollViewItem.h"

namespace cafe {

// The page behind a tab of a pop. What it shows lies on a node below its own; when that is a list, the page fills it
// with its data.
//
//     Pop_Mission: {SubPages: [Missions, Achievements]}
//     Missions: {SubPage_Mission: {PageToggle: Tabs/Missions, PageView: List}, children: {List: ...}}
class BaseSubPage : public PopPage {
public:
    // In front when its pop opens next; at once when it is open.
    void Focus();
    // The data have changed.
    void TryUpdateScrollView();

    void OnBasePopOpened() override;
    void OnBasePopClosed() override { focusFlag_ = false; }
    void Created() override;

protected:
    virtual const ScrollViewDatas& ProvideDatas();
    virtual void OnPageSelected() {}
    virtual void OnPageDeselecte() {}
    // Once, before the list is filled for the first time.
    virtual void InitScrollViewExtrac(engine::RecyclingList&) {}
    virtual void OnItemUpdated(int index, engine::Node& cell);

private:
    void OnToggleValueChanged(bool isOn);
    engine::RecyclingList* List() const;

    Ref<engine::Toggle> PageToggle;
    Ref<engine::Node> PageView;
    Ref<engine::RecyclingList> list_; // where the view holds more than the list
    bool UseDefaultScrollViewUpdate = true;
    bool focusFlag_ = false;
    bool isListReady_ = false;

    FIELDS(BaseSubPage, PopPage, PageToggle, PageView, list_, UseDefaultScrollViewUpdate)
};

} // namespace cafe

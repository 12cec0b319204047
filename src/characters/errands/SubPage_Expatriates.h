#pragma once

#include "ui/pages/BaseSubPage.h"

namespace cafe {

// The errands that are running, as a page of the missions.
class SubPage_Expatriates final : public BaseSubPage {
protected:
    const ScrollViewDatas& ProvideDatas() override { return datas_; }
    void OnPageSelected() override;
    void OnPageDeselecte() override { ShowIfEmpty_->SetActive(false); } // it lies beside the list

private:
    Ref<engine::Node> ShowIfEmpty_;
    Ref<engine::Node> street_; // where they are on their way
    ScrollViewDatas datas_;

    FIELDS(SubPage_Expatriates, BaseSubPage, ShowIfEmpty_, street_)
};

} // namespace cafe

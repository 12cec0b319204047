#pragma once

#include "ui/pages/BaseSubPage.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

class FuncButton_Mission final : public FuncButton<FuncButton_Mission> {
    void OnClickButton() override;
    FIELDS(FuncButton_Mission, BaseFuncButton)
};

// Daily missions, achievements and the errands that are running, each behind a tab.
class Pop_Mission final : public PopBase {
public:
    void SetSelectExpatriatePage();

private:
    void Opened() override;
    void Closed() override;

    Ref<BaseSubPage> expatriates_;

    FIELDS(Pop_Mission, PopBase, expatriates_)
};

} // namespace cafe

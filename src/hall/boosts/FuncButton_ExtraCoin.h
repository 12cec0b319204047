#pragma once

#include "ui/widgets/FuncButton.h"
#include "ui/widgets/FuncButtonUnlockByVIP.h"
#include "ui/widgets/UITimerTraceInfo.h"

namespace cafe {

// How long guests still pay double, and the way to more of that.
class FuncButton_ExtraCoin final : public FuncButton<FuncButton_ExtraCoin> {
public:
    void Started() override;
    void Shown() override;

protected:
    void OnClickButton() override;

private:
    Ref<UITimerTraceInfo> m_Duration;

    FIELDS(FuncButton_ExtraCoin, BaseFuncButton, m_Duration)
};

} // namespace cafe

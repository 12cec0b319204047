#pragma once

#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// On the screen of a flagship store: how long its income is doubled, and the way to more. Open to who has built the
// second floor of the first store.
class FuncButton_Subbranch_DoubleAward final : public FuncButton<FuncButton_Subbranch_DoubleAward> {
public:
    void Created() override;
    void Destroyed() override;
    void Shown() override;

private:
    void OnClickButton() override;
    void UpdateCD();
    void SetUnLock();
    static bool IsUnlocked();

    Ref<engine::Node> m_CD; // the plate with the time
    Ref<engine::Text> m_CDTxt;
    Ref<engine::Node> m_DoubleTitleTxt; // in its place when nothing is doubled
    Ref<engine::Node> m_LockGo;

    FIELDS(FuncButton_Subbranch_DoubleAward, BaseFuncButton, m_CD, m_CDTxt, m_DoubleTitleTxt, m_LockGo)
};

} // namespace cafe

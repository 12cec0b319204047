#pragma once

#include "branches/stamina/SubbranchHpController.h"
#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// How much stamina there is, and when the next point comes. A tap offers more. Template: `StaminaCounter`.
class FuncButton_SubbranchHp final : public FuncButton<FuncButton_SubbranchHp> {
public:
    void Shown() override;
    void Hidden() override;

private:
    void OnClickButton() override;
    void UpdateInfo(const SubbranchHpController::HpTimeRemainInfo& info);

    Ref<engine::Text> m_ValueText, m_TimeRemainText;
    Ref<engine::Node> m_CountDown; // hidden while nothing is missing

    FIELDS(FuncButton_SubbranchHp, BaseFuncButton, m_ValueText, m_TimeRemainText, m_CountDown)
};

// The plus beside the stamina.
class FuncButton_AddHP final : public FuncButton<FuncButton_AddHP> {
    void OnClickButton() override;
    FIELDS(FuncButton_AddHP, BaseFuncButton)
};

} // namespace cafe

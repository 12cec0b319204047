#pragma once

#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"

class HallSkinCfgItem;

namespace cafe {

// On the wall while a skin is on offer: its name, or how long the player still has it.
class FuncButton_Skin final : public FuncButton<FuncButton_Skin> {
public:
    void Started() override;
    void Destroyed() override;

protected:
    void OnClickButton() override;

private:
    void AddRepeatTimer();
    void CountDown();
    void UpdateTime();

    Ref<engine::Text> TimeRemain_, m_ButtonText;
    std::string skinID = "Skin1001";
    const HallSkinCfgItem* cfgItem_ = nullptr;

    FIELDS(FuncButton_Skin, BaseFuncButton, TimeRemain_, m_ButtonText, skinID)
};

} // namespace cafe

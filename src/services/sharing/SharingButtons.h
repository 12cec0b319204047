#pragma once

#include "ui/widgets/FloatPannel.h"
#include "ui/widgets/FuncButton.h"

// Function buttons that lead out of the game.
namespace cafe {

class FuncButton_Share final : public FuncButton<FuncButton_Share> {
    void OnClickButton() override;
    FIELDS(FuncButton_Share, BaseFuncButton)
};

class FuncButton_RateUs final : public FuncButton<FuncButton_RateUs> {
    void OnClickButton() override;
    FIELDS(FuncButton_RateUs, BaseFuncButton)
};

// Hidden while the makers have no other game.
class FuncButton_MoreGame final : public FuncButton<FuncButton_MoreGame>, public IFloatPanelListener {
    void BeforeTurnOn() override;
    void OnClickButton() override;
    FIELDS(FuncButton_MoreGame, BaseFuncButton)
};

} // namespace cafe

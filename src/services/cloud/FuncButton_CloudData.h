#pragma once

#include "ui/widgets/FloatPannel.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// The way to the copy of the game in the cloud. A phone's build has it only where the settings name a folder for the
// copies.
class FuncButton_CloudData final : public FuncButton<FuncButton_CloudData>, public IFloatPanelListener {
    void BeforeTurnOn() override;
    void OnClickButton() override;

    FIELDS(FuncButton_CloudData, BaseFuncButton)
};

} // namespace cafe

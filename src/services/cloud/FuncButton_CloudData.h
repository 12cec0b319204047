#pragma once

#include "ui/widgets/FloatPannel.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// The way to the copy of the game in the cloud, where there is a storage for it.
class FuncButton_CloudData final : public FuncButton<FuncButton_CloudData>, public IFloatPanelListener {
    void BeforeTurnOn() override;
    void OnClickButton() override;

    FIELDS(FuncButton_CloudData, BaseFuncButton)
};

} // namespace cafe

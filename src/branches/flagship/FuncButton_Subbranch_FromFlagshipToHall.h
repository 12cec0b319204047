/*
 * A button that overrides only the click and adds no fields to those of BaseFuncButton.
 */
#pragma once

#include "ui/widgets/FuncButton.h"

namespace cafe {

class FuncButton_Subbranch_FromFlagshipToHall final : public FuncButton<FuncButton_Subbranch_FromFlagshipToHall> {
private:
    void OnClickButton() override;

    FIELDS(FuncButton_Subbranch_FromFlagshipToHall, BaseFuncButton)
};

} // namespace cafe

#pragma once

#include "ui/widgets/FuncButton.h"

namespace cafe {

// The shop, open at the pieces for the VIP room.
class FuncButton_VipMenu final : public FuncButton<FuncButton_VipMenu> {
    void OnClickButton() override;
    FIELDS(FuncButton_VipMenu, BaseFuncButton)
};

} // namespace cafe

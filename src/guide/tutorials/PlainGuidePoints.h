#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

namespace cafe {

// Steps that need no script of their own.

// A tap on a button.
class GuidePoint_Click final : public BaseGuidePoint {
    Routine OnStartGuide_Loop() override;

    Ref<engine::Button> _Button;

    FIELDS(GuidePoint_Click, BaseGuidePoint, _Button)
};

// A word from her.
class CGuide_Speak final : public BaseGuidePoint {
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_Speak, BaseGuidePoint)
};

} // namespace cafe

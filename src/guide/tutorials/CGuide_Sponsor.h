#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

namespace cafe {

// The first cup brings the first sponsor.
class CGuide_Sponsor final : public BaseGuidePoint {
public:
    bool IsNeedless() const override;

    void Started() override;
    void Shown() override;
    void Hidden() override;

private:
    void CheckDue();
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_Sponsor, BaseGuidePoint)
};

} // namespace cafe

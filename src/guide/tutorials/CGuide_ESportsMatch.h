#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

namespace cafe {

struct OnPopStateChangedArgs;

// The first match: the team enrols, and plays.
class CGuide_ESportsMatch final : public BaseGuidePoint {
public:
    bool IsNeedless() const override;

    void Shown() override;
    void Hidden() override;

private:
    void OnPopStateChanged(const OnPopStateChangedArgs& args);
    static bool CanEnroll();
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_ESportsMatch, BaseGuidePoint)
};

} // namespace cafe

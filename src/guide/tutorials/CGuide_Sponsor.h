#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

namespace cafe {

struct OnESportsMatchCompleteArgs;

// The first cup brings the first sponsor.
class CGuide_Sponsor final : public BaseGuidePoint {
public:
    bool IsNeedless() const override;

    void Shown() override;
    void Hidden() override;

private:
    static void OnMatchComplete(const OnESportsMatchCompleteArgs& args);
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_Sponsor, BaseGuidePoint)
};

} // namespace cafe

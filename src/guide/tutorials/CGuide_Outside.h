#pragma once

#include "guide/tutorials/GoodsGuidePoint.h"

namespace cafe {

// The first better shop front, as soon as the player can pay for it.
class CGuide_Outside final : public GoodsGuidePoint {
public:
    bool IsNeedless() const override;
    void ReportAll() const override;
    void OnGuideOver() override;

private:
    static bool IsMeetVIP();
    bool IsDue() const override;
    engine::Button* FirstButton() const override;
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_Outside, GoodsGuidePoint)
};

} // namespace cafe

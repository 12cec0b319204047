#pragma once

#include "guide/tutorials/GoodsGuidePoint.h"

namespace cafe {

// The first new processor, from what the hunt has brought.
class CGuide_Hardware2 final : public GoodsGuidePoint {
public:
    bool IsNeedless() const override;
    void ReportAll() const override;

private:
    bool IsDue() const override;
    engine::Button* FirstButton() const override;
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_Hardware2, GoodsGuidePoint)
};

} // namespace cafe

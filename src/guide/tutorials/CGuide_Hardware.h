#pragma once

#include "guide/tutorials/GoodsGuidePoint.h"

namespace cafe {

// The computers, their benchmark, and the way to the hardware hunt. It is asked for when the computers open, and only
// then: cut short, it doesn't begin again.
class CGuide_Hardware final : public GoodsGuidePoint {
public:
    void Shown() override;
    void Hidden() override;

private:
    bool IsDue() const override;
    engine::Button* FirstButton() const override;
    Routine OnStartGuide_Loop() override;

    bool isScored_ = false;

    FIELDS(CGuide_Hardware, GoodsGuidePoint)
};

} // namespace cafe

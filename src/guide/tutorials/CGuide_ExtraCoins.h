#pragma once

#include "guide/tutorials/GoodsGuidePoint.h"

namespace cafe {

// Double coins, the first time without a film.
class CGuide_ExtraCoins final : public GoodsGuidePoint {
public:
    void OnGuideOver() override;

private:
    bool IsDue() const override;
    engine::Button* FirstButton() const override;
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_ExtraCoins, GoodsGuidePoint)
};

} // namespace cafe

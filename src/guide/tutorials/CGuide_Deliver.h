#pragma once

#include "guide/tutorials/BaseGuidePoint.h"
#include "hall/deliveries/UIDeliverInfo.h"

namespace cafe {

struct OnAddDecoratSucArgs;

// The first piece that has to be delivered. It comes at once, without a film.
class CGuide_Deliver final : public BaseGuidePoint {
public:
    void OnLeaveForNextGuide() override;

    void Shown() override;
    void Hidden() override;

private:
    void OnAddDecoratSuc(const OnAddDecoratSucArgs& args);
    Routine IReadyToGuide();
    Routine OnStartGuide_Loop() override;

    Ref<UIDeliverInfo> delivery_;

    FIELDS(CGuide_Deliver, BaseGuidePoint)
};

} // namespace cafe

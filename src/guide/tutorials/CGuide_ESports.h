#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

namespace cafe {

// The new club: an area is built, somebody trains there, and rises by a level.
class CGuide_ESports final : public BaseGuidePoint {
public:
    void OnLeaveForNextGuide() override;

    void Shown() override;
    void Hidden() override;

private:
    static void OnUnlock();
    static void GiveFrom(GuideID id);

    Routine OnStartGuide_Loop() override;
    Routine IBuild();
    Routine ITrain();
    Routine ILevelUp();
    void GiveBackClose();

    Ref<engine::Node> hiddenClose_; // of the training's pop

    FIELDS(CGuide_ESports, BaseGuidePoint)
};

} // namespace cafe

#pragma once

#include "engine/time/Routine.h"
#include "guide/GuideGroupType.h"
#include "ui/names/GameViewSceneType.h"

namespace cafe {

// Lets a tutorial begin at a calm moment.
class CGuideHelper {
public:
    using WaitIf = std::function<bool()>;

    // A second call for the same tutorial takes the place of the first. `waitIf` is asked each frame that is calm.
    static void CheckAndReadyToGuide(GuideGroupType guide, bool noPop, WaitIf waitIf = {});
    // Waits until the main view is calm. Without a main view it doesn't wait.
    static engine::Routine IWaitUntilMainViewOpen(bool noPop, WaitIf waitIf);
    static engine::Routine IWaitUntilNoPop();

    static bool HasPop();
    // The player looks at that room: no other one, no street, no game.
    static bool IsIn(GameViewSceneType room);
    static bool IsInHall() { return IsIn(GameViewSceneType::Hall); }

private:
    static engine::Routine ICheckAndReadyToGuide(GuideGroupType guide, bool noPop, WaitIf waitIf);
};

} // namespace cafe

#pragma once

#include "config/branch/ShopManagerDebrisCfg.h"

#include <optional>
#include <vector>

namespace cafe {

// What recruiting still allows, and whom it brings. Each change is saved.
struct SubbranchFindShopManagerViewModel {
    static int FreeTimesRemain();     // advertisements for nothing, today
    static int DayTimesRemain();      // advertisements in all, today
    static int Button2UnlockRemain(); // advertisements until the boss asks in person
    static bool ReleaseRemainTime();  // a free one is used up; false when there is none
    static bool ReleaseDayTime();     // one for a film
    static void ReleaseSpClaim();     // the boss comes one step nearer
    static void SetSpClaim();         // he has asked, and waits again

    // Who may answer the advertisement now. Whoever has no manager yet meets the first one.
    static std::vector<ShopManagerDebrisCfg> GetNormalPool();
    // Draws one of the pool by weight. Those whose pieces suffice for all levels to come stay away while there are
    // others. None only where the pool is empty.
    static std::optional<ShopManagerDebrisCfg> GetShopManager(std::vector<ShopManagerDebrisCfg> pool);
};

} // namespace cafe

#pragma once

#include "core/Singleton.h"
#include "core/kinds/ESportsSponsorType.h"
#include "goods/Goods.h"

#include <vector>

namespace cafe {

// Sponsors bring goods. Ordinary ones come a few times a day, and for a film after that, with a pause between them.
// After some of them an exclusive one comes for a film.
class NewSponsorController final : public Singleton<NewSponsorController> {
public:
    // ---- the free ones of today
    static int GetCurrentFreeCount();
    static constexpr int GetFreeCountMax() { return 3; } // for display only
    static void ReleaseFreeCount();
    static void AddFreeSponsorTimes(); // for a series that was won

    // ---- the pause
    Listeners<> onClearCD;                 // it is over
    static int GetRecoverNextTimeRemain(); // seconds
    void ClearCD();
    // Watches the pause, to tell when it is over: from its beginning on or, after a new start of the game, from
    // when the player looks at the sponsors.
    void ObserveCD();

    // ---- claims
    // So many ordinary ones until the exclusive offer opens; below 1: it is open.
    static int GetSpSponsorNeedTimes();
    void SetSponsorClaimed(ESportsSponsorType type);

private:
    friend class Singleton<NewSponsorController>;
    NewSponsorController() = default;
    void SetIntoCD();
};

} // namespace cafe

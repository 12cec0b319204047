#pragma once

#include "branches/map/Pop_SubbranchUnlockCity.h"
#include "core/Singleton.h"

namespace cafe {

// Sells the flagship store of a city that is open.
class SubbranchUnlockCityViewController final : public Singleton<SubbranchUnlockCityViewController> {
public:
    void Open(int city);

    Listeners<int> onPurchaseFlagShip; // a city

private:
    friend class Singleton<SubbranchUnlockCityViewController>;
    SubbranchUnlockCityViewController() = default;

    static bool IsAllowed(int city); // tells the player what is missing
    void MPurchaseFlagShip(int city);
    void MOfferFilm(int city);
    void MPurchaseFlagShipByAds(int city);
    void MOnPurchaseFlagShip(int city);

    Ref<Pop_SubbranchUnlockCity> view_;
};

} // namespace cafe

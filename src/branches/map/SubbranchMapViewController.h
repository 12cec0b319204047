#pragma once

#include "branches/map/SubbranchMapView.h"
#include "core/Singleton.h"

namespace cafe {

// The map of the seven cities, the way into the branch stores. While it is open, it looks once a second at what the
// cities have earned.
class SubbranchMapViewController final : public Singleton<SubbranchMapViewController> {
public:
    // ---- there and back
    void OpenViewFromHall();
    // `closePrev` closes the screen that the player comes from, when the map is about to appear.
    void OpenViewFrom(Callback<> closePrev, bool showTransition);
    // From any screen of the branch stores. `action` runs when the hall is in sight.
    void CloseAndGoToHall(Callback<> action = {});
    void CloseView();
    bool IsOpen() const { return isOpen_; }          // the player has left the hall for the map
    bool OpenOK() const { return view_ && openOK_; } // the map is in sight

    // Null while the map is closed.
    SubbranchMapView* View() const { return view_.Get(); }
    SubbranchMapCityItemView* GetItem(int city) const { return view_ ? view_->GetMapZoneView(city) : nullptr; }

    // ---- which cities are open
    // The first entry, by whatever door: the first city opens, and the player gets what he needs to begin with.
    static void CheckDeafultUnlock();
    // Each further one opens when all rivals' stores of the one before it are the player's.
    static void CheckNewUnlockCity();

private:
    friend class Singleton<SubbranchMapViewController>;
    SubbranchMapViewController() = default;

    void MOpenView(const Callback<>& closePrev);
    void RefreshMapView();
    void MOnClickCityItem(int city);
    void OnPurchaseFlagShip(int city);

    // ---- the income of all cities
    void MTurnSubbranchAwardsViewFloat();
    void MOnGetAllPlaceWardsClick();
    void MClaimAllPlaceAwards();

    Ref<SubbranchMapView> view_;
    bool isOpen_ = false, openOK_ = false;
    bool isOpening_ = false, isLeaving_ = false; // a second tap changes nothing
};

} // namespace cafe

#pragma once

#include "branches/flagship/SubbranchFlagshipStoreView.h"
#include "core/Singleton.h"

#include <optional>

namespace cafe {

struct OnAppAFKArgs;

// The way into a city's flagship store and out of it. What the store made while nobody looked is paid at the door.
class SubbranchFlagshipStoreViewController final : public Singleton<SubbranchFlagshipStoreViewController> {
public:
    // Both open the store behind a transition. `onStartLoad` runs while the screen is covered: there the screen closes
    // that the player comes from. A tutorial hears of the first one, which is for the map.
    void OpenView(int city, Callback<> onStartLoad = {});
    void OpenFlagshipView(int city, Callback<> onStartLoad = {});
    void CloseView();
    void RecordOffline(); // the player no longer looks, if he did; from now on it works for his return
    bool IsOpen() const { return view_ || isOpening_; }

    // The city whose store was shown last, open or not.
    std::optional<int> CurrentCity() const { return currentCity_; }

    // Null while it is closed.
    SubbranchFlagshipStoreView* View() const { return view_.Get(); }
    SubbranchStorefrontViewController* GetStorefrontCtrl(int floor) const;
    void RefreshView();       // all floors
    void RefreshPlaceAward(); // only what they make

private:
    friend class Singleton<SubbranchFlagshipStoreViewController>;
    SubbranchFlagshipStoreViewController() = default;

    void Enter(int city, Callback<> onStartLoad, Callback<> onOpened);
    void Build(int city);
    void PayForTimeAway();
    void OnAppAFK(const OnAppAFKArgs& args);
    void MOpenRenameView();

    Ref<SubbranchFlagshipStoreView> view_;
    std::optional<int> currentCity_;
    bool isOpening_ = false;
};

} // namespace cafe

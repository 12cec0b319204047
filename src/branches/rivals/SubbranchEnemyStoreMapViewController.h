#pragma once

#include "branches/rivals/Window_SubbranchEnemyStoreMapView.h"
#include "config/branch/EnemyShopMgrCfg.h"
#include "core/Singleton.h"

namespace cafe {

// Leads the player over the map of a city, from store to store: each is beaten first, then bought.
class SubbranchEnemyStoreMapViewController final : public Singleton<SubbranchEnemyStoreMapViewController> {
public:
    // `onReadyClosePrev`: the map covers everything, so the last screen can go. `showCall`: the player sees it.
    void OpenView(int city, const Callback<>& onReadyClosePrev = {}, const Callback<>& showCall = {});
    void CloseView();
    bool IsOpen() const { return isOpening_ || view_; }
    // Null while it is closed.
    Window_SubbranchEnemyStoreMapView* View() const { return view_.Get(); }
    // Back to the flagship store of that city. `onStartLoad`: nothing of the map is to be seen any more.
    void GoToFlagship(const Callback<>& onStartLoad = {});

    // A store has been beaten or bought, or can be challenged now: the player sees it happen.
    void RefreshEnemyStore(int city, int index, EnemyStoreState state);
    void RefreshTheCityEnemyTotalAward();
    // The hand shows the first store that isn't his yet, or the gathering.
    void PointAtNextStore(bool isDebris) const;

    // The guests who stand in for the rivals at a gathering; others after each contest there.
    const std::vector<const EnemyShopMgrCfg*>& CusList() const { return cusList; }
    void ReSortCus();

    // How far the player is with a store: what he has done, or that the one before it is his.
    static EnemyStoreState GetState(int city, int index);
    // The same of the gathering. It can be visited once a certain store is the player's.
    static EnemyStoreState GetSpecialPlaceState(int city);

private:
    friend class Singleton<SubbranchEnemyStoreMapViewController>;
    SubbranchEnemyStoreMapViewController() = default;

    void Arrive(const Callback<>& onReadyClosePrev, const Callback<>& showCall);
    void CreateAllEnemyStore();
    void CreateSpecialPlace();
    void OnClickStore(int index) const;
    void OnClickSpecialPlace() const;

    Ref<Window_SubbranchEnemyStoreMapView> view_;
    int m_city = 0;
    bool isOpening_ = false;
    std::vector<const EnemyShopMgrCfg*> cusList;
};

} // namespace cafe

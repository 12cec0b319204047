/*
 * Runs the map from the way in to the way back to the hall. Opening is a chain of callbacks: the
 * curtain if wanted, the bundles, the land, then the window in MOpenView, which unlocks cities
 * first so that the first refresh shows them. From then on a timer refreshes the view every second
 * until CloseView stops it. Taps on a city lead to the purchase or to the flagship store, and the
 * right button leads to the awards panel, whose income is claimed after a film.
 */
#include "branches/map/SubbranchMapViewController.h"

#include "branches/SubbranchFactory.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/map/SubbranchUnlockCityViewController.h"
#include "branches/map/SubbranchUnlockCityViewModel.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "core/TimerManager.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/screens/CurrencyButtons.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "ui/GameRootManager.h"
#include "ui/GameViewManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {
namespace {

constexpr std::string_view kTickTimer = "SubbranchMapViewControllerTick";
constexpr int kFirstCity = static_cast<int>(SubbranchCityOrderInMapEnum::ChengDu);

GameViewBase* Hall() {
    return GameViewManager::Instance().GetActive(GameViewName::GameView_Main);
}

} // namespace

// ---- there and back

void SubbranchMapViewController::OpenViewFromHall() {
    const auto closeHall = [] {
        if (GameViewBase* const hall = Hall()) {
            hall->Close();
        }
    };
    OpenViewFrom({this, closeHall}, true);
}

void SubbranchMapViewController::OpenViewFrom(Callback<> closePrev, bool showTransition) {
    // The test of view_ comes first, so a call on an open map doesn't set isOpening_. Otherwise
    // the flag would stay true, as only MOpenView clears it, and the map couldn't be opened again.
    if (view_ || std::exchange(isOpening_, true)) {
        return;
    }
    isOpen_ = true;
    // Without a curtain nothing has to be lifted, so only view_ still keeps OpenOK false until the
    // window exists.
    openOK_ = !showTransition;
    // These steps run after this method has returned, so they hold closePrev and showTransition by
    // value. They are written from last to first: load, prepare, open.
    const auto open = [this, closePrev, showTransition] {
        MOpenView(closePrev);
        if (showTransition) {
            TransitionTool::Instance()->Hide({this, [this] { openOK_ = true; }});
        }
    };
    const auto prepare = [this, open] {
        constexpr float kNextFrame = 0.01F;
        SubbranchMapView::Prepare();
        // A short wait puts the window into a later frame than the land, so the two slow steps
        // don't add up to one long stall.
        engine::Hold(this, kNextFrame).OnDone(this, open);
    };
    const auto load = [this, prepare] { SubbranchFactory::LoadBundles(Subbranch::ab_map, {this, prepare}); };
    if (!showTransition) {
        load();
        return;
    }
    const auto leave = [load] {
        GameRootManager::Instance()->MainViewMoveCameraOutside();
        load();
    };
    TransitionTool::Instance()->Play({this, leave}, false);
}

void SubbranchMapViewController::MOpenView(const Callback<>& closePrev) {
    isOpening_ = false;
    closePrev();
    CheckDeafultUnlock();
    CheckNewUnlockCity();
    std::int64_t now = 0;
    // Without the server time the map opens all the same; only the update of the rivals' stores is
    // left out.
    if (GameDataManager::GetServerTimeStamp(now)) {
        SubbranchPlaceAwardUtility::UpdateAllEnemyStoreBenifet(now);
    }
    view_ = SubbranchMapView::OpenWindow();
    // The previous screen is closed by now, so the hall is the only place left to go.
    if (!view_) {
        CloseAndGoToHall();
        return;
    }
    view_->InitView({this, [this] { CloseAndGoToHall(); }},
                    {this, &SubbranchMapViewController::MTurnSubbranchAwardsViewFloat},
                    {this, &SubbranchMapViewController::MOnClickCityItem});
    view_->AwardsView().InitView("UI_ButtonGetFlagStoresIncome",
                                 {this, &SubbranchMapViewController::MOnGetAllPlaceWardsClick});
    SubbranchUnlockCityViewController::Instance().onPurchaseFlagShip.Add(
        this, &SubbranchMapViewController::OnPurchaseFlagShip);
    RefreshMapView();
    TimerManager::Instance().AddTimerRepeat(kTickTimer, 1, {this, &SubbranchMapViewController::RefreshMapView});
    AssetBundleManager::Instance().LoadAssetbundleAsync(Subbranch::ab_flagship); // the next step, most likely
}

void SubbranchMapViewController::RefreshMapView() {
    if (view_) {
        view_->RefreshView();
    }
}

// The timer goes first, and view_ is emptied before the window is removed, so a refresh in between
// finds no view. A second call does nothing more, which lets the way to the hall call this whether
// the map is open or not.
void SubbranchMapViewController::CloseView() {
    TimerManager::Instance().Destroy(kTickTimer);
    if (std::exchange(view_, {})) {
        SubbranchMapView::CloseWindow();
    }
}

void SubbranchMapViewController::CloseAndGoToHall(Callback<> action) {
    // A second call while the first is under way is dropped together with its `action`.
    if (std::exchange(isLeaving_, true)) {
        return;
    }
    const auto openHall = [this, action] {
        // Both flags fall only here, in the callback of the curtain, so IsOpen stays true until
        // the change of screens. The three CloseView calls cover whichever branch screen the
        // player leaves from.
        isOpen_ = isLeaving_ = false;
        CloseView();
        SubbranchEnemyStoreMapViewController::Instance().CloseView();
        SubbranchFlagshipStoreViewController::Instance().CloseView();
        GameRootManager::Instance()->ResetMainView();
        if (GameViewBase* const hall = Hall()) {
            hall->OpenView();
        }
        TransitionTool::Instance()->HideNoraml(action);
    };
    TransitionTool::Instance()->PlayNoraml({this, openHall});
}

// ---- which cities are open

void SubbranchMapViewController::CheckDeafultUnlock() {
    // True just once, when the city is really added. This keeps the starting power, the diamonds
    // and the managers' setting from being given again on later visits.
    if (!SubbranchUnlockCityViewModel::SetUnlockCity(kFirstCity)) {
        return;
    }
    const SubbranchSettingsCfg& setting = Subbranch::Setting();
    Subbranch::User().hp.current = static_cast<float>(setting.DefaultPower);
    Subbranch::User().SaveData();
    GoodsBagUtility::Diamond().Add(setting.DeafultDiamand);
    SubbranchShopManagerUserData& managers = SubbranchShopManagerUtility::User();
    managers.spClaimNeedNormal = setting.UnlockBossHire;
    managers.SaveData();
}

void SubbranchMapViewController::CheckNewUnlockCity() {
    SubbranchUserData& user = Subbranch::User();
    // With cities 0 to 2 open the size is 3, so city 3 is next and depends on the rivals of city
    // 2. One call opens at most one city.
    const auto next = static_cast<int>(user.cities.size());
    if (Subbranch::GetCityConfig(next) != nullptr && Subbranch::GetIfBuyAllEnemy(next - 1)) {
        SubbranchUnlockCityViewModel::SetUnlockCity(next);
    }
    // Counted again after a possible unlock: four open cities give 3. SetUnlockCity has already
    // stored that number, so the data is saved here only if the two disagree.
    const int last = static_cast<int>(user.cities.size()) - 1;
    if (std::exchange(user.unlockCityProgress, last) != last) { // an older game may have counted wrongly
        user.SaveData();
    }
}

// ---- a city

void SubbranchMapViewController::MOnClickCityItem(int city) {
    const SubbranchUserData_City* const data = Subbranch::GetCityUserData(city);
    if (data == nullptr) {
        // The hint stands in the config of the city before, as that is where the player has
        // something left to do.
        if (const SubbranchCfg* const before = Subbranch::GetCityConfig(city - 1)) {
            UIManager::Refuse(before->UnlockHint);
        }
    } else if (data->hasBuyFlagShip) {
        SubbranchFlagshipStoreViewController::Instance().OpenView(city, {this, &SubbranchMapViewController::CloseView});
    } else {
        SubbranchUnlockCityViewController::Instance().Open(city);
    }
}

void SubbranchMapViewController::OnPurchaseFlagShip(int city) {
    if (SubbranchMapCityItemView* const item = GetItem(city)) {
        // The build animation has to start before the refresh, which then leaves it alone and
        // updates only the texts. The other way round, the refresh would start the flagship
        // animation first.
        item->PlayBuildFlagShip();
        item->RefreshView();
    }
}

// ---- the income of all cities

void SubbranchMapViewController::MTurnSubbranchAwardsViewFloat() {
    // The timer may be up to a second behind, so the amounts are brought up to date before the
    // panel slides in.
    RefreshMapView();
    view_->AwardsView().FloatPanel().Turn();
}

void SubbranchMapViewController::MOnGetAllPlaceWardsClick() {
    if (std::int64_t now = 0; SubbranchFactory::GetTimeOrTell(now)) { // without it the film would bring nothing
        AdsPlayManager::Reward().Play({this, &SubbranchMapViewController::MClaimAllPlaceAwards}, "全国地图双倍领取");
    }
}

void SubbranchMapViewController::MClaimAllPlaceAwards() {
    std::int64_t now = 0;
    // The film took a while, so the time is asked for again. If it is missing now, nothing is
    // claimed and no city is touched.
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    std::int64_t total = 0;
    // Goes through the player's open cities rather than those on the map, with the same time for
    // each, so it works even if the map was closed during the film.
    for (int city = 0; std::cmp_less(city, Subbranch::User().cities.size()); ++city) {
        total += SubbranchPlaceAwardUtility::WordMapClaimTotalAward(city, true, now);
        SubbranchPlaceAwardUtility::RecordOffline(city);
    }
    if (total > 0) {
        // The diamonds fly from the button, or from no given place if the map is gone.
        FuncButton_Diamond::FlyDiamondToUI(view_ ? &view_->AwardsView().AdsButton().GetNode() : nullptr, {});
        UIManager::ShowMessageCenter(
            ExtendMethods::ToLanguage("AddDiamond_Format1", ExtendMethods::ToBigNumStr(total)));
    }
    RefreshMapView();
}

} // namespace cafe

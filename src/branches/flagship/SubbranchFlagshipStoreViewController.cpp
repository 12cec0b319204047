/*
 * Leads the player into a store and out again. Enter() runs a chain behind the transition: load
 * the bundle, read the house, wait a moment, then Build(). While the store is open, view_ is set,
 * and most methods do nothing without it; currentCity_ outlives the closing. Pay for time away is
 * settled on entering and on coming back to the app, and the time it counts from is recorded on
 * closing and on leaving.
 */
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"

#include "branches/SubbranchFactory.h"
#include "branches/flagship/SubbranchStorefrontSetNameViewController.h"
#include "branches/income/SubbranchClaimPlaceAwardOfflineView.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/map/SubbranchMapViewController.h"
#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "engine/Engine.h"
#include "engine/anim/Tween.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/GameRootManager.h"
#include "ui/GameViewManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

using ExtendMethods::ToLanguage;

// Who closes the game leaves, too, unless he had left before.
AT_MOMENT(Keep, [] {
    if (!engine::Engine::Get().IsAway()) {
        SubbranchFlagshipStoreViewController::Instance().RecordOffline();
    }
});

namespace {

// In old games the top floor could be built before those below it. It moves down to the highest that is free, and its
// manager is free again.
void MoveTopFloorDown(int city) {
    constexpr int kTop = Subbranch::kFloors - 1;
    auto* const top = Subbranch::GetCityStorefrontUserData(city, kTop);
    if (top == nullptr || !top->hasBuild) {
        return;
    }
    // The test comes before the step down, so with kTop at 3 the body sees 2, 1 and 0. The first
    // floor without a store takes the top one, and the search ends there.
    for (int floor = kTop; floor-- > 0;) {
        auto& below = *Subbranch::GetCityStorefrontUserData(city, floor);
        if (below.hasBuild) {
            continue;
        }
        // The exchange leaves a blank entry at the top. Both indexes are then set by hand, as the
        // moved entry still carries kTop and the blank one only its default.
        below = std::exchange(*top, {});
        below.index = floor;
        top->index = kTop;
        Subbranch::User().SaveData();
        SubbranchShopManagerUserData& managers = SubbranchShopManagerUtility::User();
        // Only the placing for this city's top floor goes; managers on other floors or in other
        // cities keep theirs.
        std::erase_if(managers.placing, [&](const SubbranchPlacingShopManagerUserDataArgs& placing) {
            return placing.city == Subbranch::CityName(city) && placing.floor == kTop;
        });
        managers.SaveData();
        return;
    }
}

} // namespace

// ---- in

void SubbranchFlagshipStoreViewController::OpenView(int city, Callback<> onStartLoad) {
    Enter(city, std::move(onStartLoad), {this, [] { EventCenter::SendEvent("OpenFlagship"); }});
}

void SubbranchFlagshipStoreViewController::OpenFlagshipView(int city, Callback<> onStartLoad) {
    Enter(city, std::move(onStartLoad), {});
}

void SubbranchFlagshipStoreViewController::Enter(int city, Callback<> onStartLoad, Callback<> onOpened) {
    SubbranchMapViewController::CheckDeafultUnlock();
    // Without user data the city is still locked. This returns before isOpening_ is raised, so a
    // later try isn't blocked.
    if (Subbranch::GetCityUserData(city) == nullptr) {
        LLog::e("分店", Format("{} 城市锁定中，但尝试使用旗舰店", Subbranch::CityName(city)));
        return;
    }
    // A second call while the first is still on its way is dropped, callbacks and all. The flag
    // stays up through loading, reading and the wait, and falls only in `build`.
    if (std::exchange(isOpening_, true)) {
        return;
    }
    // The steps stand here in reverse: the transition calls `load`, that calls `prepare`, and that
    // calls `build`. Each captures copies of what it needs, because Enter() may have returned
    // before it runs.
    const auto build = [this, city, onStartLoad, onOpened] {
        isOpening_ = false;
        onStartLoad();
        Build(city);
        TransitionTool::Instance()->HideNoraml({});
        onOpened();
    };
    const auto prepare = [this, city, build] {
        constexpr float kNextFrame = 0.01F;
        SubbranchFlagshipStoreView::Prepare(city);
        engine::Hold(this, kNextFrame).OnDone(this, build);
    };
    const auto load = [this, prepare] { SubbranchFactory::LoadBundles(Subbranch::ab_flagship, {this, prepare}); };
    TransitionTool::Instance()->PlayNoraml({this, load});
}

void SubbranchFlagshipStoreViewController::Build(int city) {
    // Has to come before currentCity_ changes: closing records the time away for the city that was
    // shown until now.
    CloseView();
    if (auto* const hall = GameViewManager::Instance().GetActive(GameViewName::GameView_Main)) {
        hall->Close();
    }
    GameRootManager::Instance()->MainViewMoveCameraOutside();

    currentCity_ = city;
    // Works on currentCity_, so the new city must be set by now.
    PayForTimeAway();
    // Before the floors are set up below, so that each Init() finds the store where it has moved
    // to.
    MoveTopFloorDown(city);
    view_ = SubbranchFlagshipStoreView::OpenWindow();
    SubbranchFlagshipSkinView& house = view_->Build(city);
    house.SetFlagshipName(Subbranch::GetFlagshipName(city));
    house.RenameButton().onClick.Add(this, &SubbranchFlagshipStoreViewController::MOpenRenameView);
    for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
        // The pointer isn't tested: a house must have a storefront for each floor below kFloors.
        house.GetStorefront(floor)->Init(city, floor);
    }
    MEventCentre::AddListener<OnAppAFKArgs>(this, MEventType::OnAppAFK,
                                            {this, &SubbranchFlagshipStoreViewController::OnAppAFK});
}

// ---- out

void SubbranchFlagshipStoreViewController::CloseView() {
    if (!view_) {
        return;
    }
    MEventCentre::RemoveListener(this);
    // Must run while view_ is still set, since RecordOffline() does nothing without it.
    RecordOffline();
    SubbranchFlagshipStoreView::CloseWindow();
    view_ = nullptr;
}

void SubbranchFlagshipStoreViewController::RecordOffline() {
    if (view_) {
        SubbranchPlaceAwardUtility::RecordOffline(*currentCity_);
    }
}

// ---- while it is open

SubbranchStorefrontViewController* SubbranchFlagshipStoreViewController::GetStorefrontCtrl(int floor) const {
    return view_ ? view_->Floor(floor) : nullptr;
}

void SubbranchFlagshipStoreViewController::RefreshView() {
    // view_ is tested on each round: a closed store is no error, and the loop also ends if a
    // refresh closes the store.
    for (int floor = 0; view_ && floor < Subbranch::kFloors; ++floor) {
        GetStorefrontCtrl(floor)->RefreshView();
    }
}

void SubbranchFlagshipStoreViewController::RefreshPlaceAward() {
    for (int floor = 0; view_ && floor < Subbranch::kFloors; ++floor) {
        GetStorefrontCtrl(floor)->RefreshPlaceAward();
    }
}

// A pop greets who was away for long; smaller sums go to him at once.
void SubbranchFlagshipStoreViewController::PayForTimeAway() {
    std::int64_t now = 0;
    // Without the server's time, or with less than one diamond to claim, nothing is paid and
    // nothing is said.
    if (!GameDataManager::GetServerTimeStamp(now) ||
        SubbranchPlaceAwardUtility::GetTotalOfflineAwardAmount(*currentCity_, now) < 1) {
        return;
    }
    // If the pop for this city is open already, it is opened again with the new time, and nothing
    // is claimed behind its back.
    if (SubbranchPlaceAwardUtility::GetIfAllowPopPlaceAward(*currentCity_) ||
        SubbranchClaimPlaceAwardOfflineView::IsOpenFor(*currentCity_)) {
        SubbranchClaimPlaceAwardOfflineView::Open(*currentCity_, now);
    } else if (const auto diamonds = SubbranchPlaceAwardUtility::ClaimCityOfflineAwardAllFloor(*currentCity_, now)) {
        UIManager::ShowMessageCenter(ToLanguage("UI_MessageAddDaimond_Format1", ExtendMethods::ToBigNumStr(diamonds)));
    }
}

void SubbranchFlagshipStoreViewController::OnAppAFK(const OnAppAFKArgs& args) {
    if (args.IsLeave) {
        RecordOffline();
    } else {
        PayForTimeAway();
        // After the payment, so that the floors show what it has left.
        RefreshView();
    }
}

void SubbranchFlagshipStoreViewController::MOpenRenameView() {
    // The city is fixed when the field opens, so the name goes to that city even if another store
    // is on the screen by then. The sign over the door changes only if the same city is still
    // shown.
    const auto rename = [this, city = *currentCity_](const std::string& name) {
        Subbranch::GetCityUserData(city)->flagshipName = name;
        Subbranch::User().SaveData();
        if (view_ && city == currentCity_) {
            view_->Skin()->SetFlagshipName(name);
        }
    };
    SubbranchStorefrontSetNameViewController::Instance().Open({this, rename});
}

} // namespace cafe

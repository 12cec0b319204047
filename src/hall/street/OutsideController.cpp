/*
 * Manages the street's flyers and opens the street view. The count lives in the saved record, and
 * refilling is worked out from elapsed time whenever GetFlyerCount is called. Whatever changes the
 * count fires onFlyerCountChanged, on which the buttons and the street's display redraw.
 */
#include "hall/street/OutsideController.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallOutsideCfgs.h"
#include "hall/street/HallOutSideUserData.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/GameViewManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {
namespace {

using FlyerRefill = UserDataRecoverPointByTimeExtendMethods;

// A reference into the record, so changes through it reach what is saved.
HallOutSideFlyer& Flyers() {
    return GameDataManager::Record<HallOutSideUserData>().Flyer;
}

} // namespace

AT_MOMENT(EachSecond, [] { FlyerRefill::GoOnAfterWrongClock(Flyers()); });

int OutsideController::GetFlyerCount() {
    HallOutSideFlyer& flyers = Flyers();
    const float before = flyers.count;
    FlyerRefill::UpdateInfo(flyers);
    // Compared as floats and fired only on a change. Listeners call this method again from the
    // event, so firing each time would never end.
    if (flyers.count != before) {
        onFlyerCountChanged();
    }
    // Part of a flyer does not count: 3.7 gives 3.
    return static_cast<int>(flyers.count);
}

int OutsideController::GetFlyerRecoverMax() {
    return static_cast<int>(Flyers().GetRecoverMax());
}

bool OutsideController::GetIfRecoverFull() {
    return FlyerRefill::RecoverFullTimeRemain(Flyers()) < 1;
}

int OutsideController::GetRecoverNextTimeRemain() {
    return FlyerRefill::RecoverTimeRemain(Flyers());
}

void OutsideController::AddFlyerCountByAds() {
    const int amount = GameDataManager::GameSetting().outsideflyerrecovercountbyads();
    FlyerRefill::AddCurrentValue(Flyers(), static_cast<float>(amount));
    // Saved before the event and the message, so what the listeners show is already stored.
    Flyers().SaveData();
    onFlyerCountChanged();
    UIManager::Award(ExtendMethods::ToLanguage("Msg_UIFlyerAddByAds_Format1", amount));
}

void OutsideController::ReleaseFlyer() {
    HallOutSideFlyer& flyers = Flyers();
    flyers.count -= 1;
    FlyerRefill::UpdateInfo(flyers); // starts its clock, so that it also comes back while the game is closed
    // Comes after the refill step, so the save holds the clock as that step left it.
    flyers.SaveData();
    onFlyerCountChanged();
}

const HallOutsideCfg* OutsideController::GetCurrentLevelConfig() {
    return GameDataManager::HallOutsideCfgs().GetLevel(GameDataManager::Record<HallOutSideUserData>().Level);
}

std::int64_t OutsideController::GetRecoverCycle() {
    constexpr std::int64_t kWithoutRow = 3600; // with 0 the store would never run out
    const HallOutsideCfg* const level = GetCurrentLevelConfig();
    // A gap in the table gives the fallback of 3600 seconds.
    return level != nullptr ? level->outsideflyerrecovercyclesecond() : kWithoutRow;
}

void OutsideController::OpenOutView() {
    const auto open = [] {
        GameViewBase* const view = GameViewManager::Instance().GetOrLoad(GameViewName::GameView_Outside, kBundle);
        // Two taps during the load leave two callbacks; the second finds the view open and does
        // nothing.
        if (view != nullptr && !view->IsOpen()) {
            view->Open({}, true);
        }
    };
    AssetBundleManager::Instance().LoadAssetbundleAsync(kBundle, {this, open});
}

} // namespace cafe

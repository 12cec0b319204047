/*
 * Shows how long one decoration is still on its way and lets the player end the wait. After SetID,
 * UpdateItem builds a countdown that reads its seconds from DeliverObserver and reports to
 * ShowTime, which writes the text and moves the truck. A tap leads to DeliverAtOnce, directly or
 * after a film.
 */
#include "hall/deliveries/UIDeliverInfo.h"

#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/deliveries/DeliverObserver.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/GameDataManager.h"

#include <cmath>

namespace cafe {

COMPONENT(UIDeliverInfo);

namespace {

constexpr float kSyncSeconds = 1;

void DeliverAtOnce(const std::string& id) {
    // The event goes out only if EndDelivery returns true.
    if (GameDataManager::Record<HallDecorationUserData>().EndDelivery(id)) {
        MEventCentre::Broadcast(MEventType::OnClearDeliverCDByAdsInMenu, OnClearDeliverCDByAdsInMenuArgs{id});
    }
}

} // namespace

void UIDeliverInfo::Created() {
    GameBase::Created();
    _DeliverAdsButton->onClick.Add(this, &UIDeliverInfo::OnClickAccelButton);
}

void UIDeliverInfo::Hidden() {
    GameBase::Hidden();
    _TweenValueDeliver.reset(); // nothing more: at the end of a game its text is gone already
}

void UIDeliverInfo::UpdateItem() {
    _Config = GameDataManager::HallDecoratCfgs().FindConfig(_ReadID);
    // Drops the countdown of the piece shown before, and its text, before another is created with
    // a key from the same object.
    ToggleTrace(false);
    const auto timeRemain = [this] {
        int seconds = 0;
        DeliverObserver::TryGetDeliverTimeRemain(_ReadID, seconds);
        return static_cast<float>(seconds);
    };
    _TweenValueDeliver =
        CountdownValueBufferTool::Create(HashKey::Create(this), timeRemain, {this, &UIDeliverInfo::ShowTime});
    _DeliverAdsButton->SetRewardText("UI_PopBuyFitment_Button_DliverAds");
    ToggleTrace(true);
}

void UIDeliverInfo::ToggleTrace(bool isOn) {
    // Switching off destroys the countdown, so switching on again does nothing until UpdateItem
    // has created a new one.
    if (!_TweenValueDeliver) {
        return;
    }
    if (isOn) {
        _TweenValueDeliver->StartRecord(kSyncSeconds);
        _TweenValueDeliver->ForceUpdate();
    } else {
        _DeliverRemainTime->SetText("");
        _TweenValueDeliver.reset();
    }
}

// The countdown can't be ended from inside its own call; the pop does that when it hears of the arrival.
void UIDeliverInfo::ShowTime(CountdownValueBufferTool& countdown) {
    // Rounding up keeps the last second visible: 0.2 left still shows as 1, and only 0 ends the
    // delivery here. The cap is applied as a double, before the cast, so a huge value can't
    // overflow the int.
    const auto seconds =
        static_cast<int>(std::min<double>(std::ceil(countdown.GetValue()), HallDecorationUserDataArgs::kUnknownTime));
    _isDeliving = seconds >= 1;
    const std::string clock = GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_TIMER_WHITE);
    _DeliverRemainTime->SetText(_isDeliving ? clock + " " + UserDataCDExtendMethod::ToMinSecond(seconds) : "");
    road_->Show(seconds, _Config != nullptr ? _Config->deliversecond() : 0);
}

// The film is for this piece, whichever one the pop shows when it ends.
void UIDeliverInfo::OnClickAccelButton() {
    // Reading the flag also clears it, so one present pays for one tap and the next tap plays a
    // film.
    if (std::exchange(freeAdFlag, false)) {
        DeliverAtOnce(_ReadID);
        return;
    }
    // The id is copied into the callback, so a later SetID doesn't change which piece arrives.
    AdsPlayManager::Reward().Play({[id = _ReadID] { DeliverAtOnce(id); }}, "Ads_Reward_HallDec_Deliver");
}

} // namespace cafe

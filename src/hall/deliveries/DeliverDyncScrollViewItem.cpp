/*
 * Shows one decoration on its way, with the time left and a button that ends the delivery for a
 * film. SetID binds the row to a piece and draws it; after that DeliverObserver's ticks call
 * UpdateTime, which drops the ids of other pieces. The film changes just the saved record, and the
 * row learns of it through UpdateTime.
 */
#include "hall/deliveries/DeliverDyncScrollViewItem.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/deliveries/DeliverObserver.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {

COMPONENT(DeliverDyncScrollViewItem);

namespace {

constexpr std::string_view kListFilm = "Ads_Reward_ClearDeliverCD";

} // namespace

void DeliverDyncScrollViewItem::Created() {
    GameBase::Created();
    _ButtonAds->onClick.Add(this, &DeliverDyncScrollViewItem::OnClickAds);
}

void DeliverDyncScrollViewItem::Shown() {
    GameBase::Shown();
    if (auto* const deliveries = GameObserverManager::Find<DeliverObserver>()) {
        deliveries->onUpdateDeliverInfo.Add(this, &DeliverDyncScrollViewItem::UpdateTime);
    }
    TKAnalytics::show_button(ExtendMethods::ToLanguageChinese(kListFilm));
}

void DeliverDyncScrollViewItem::Hidden() {
    GameBase::Hidden();
    // A row can be hidden when the observers are gone already, so their existence is asked first.
    if (auto* const deliveries =
            GameObserverManager::Exists() ? GameObserverManager::Find<DeliverObserver>() : nullptr) {
        deliveries->onUpdateDeliverInfo.RemoveOwner(this);
    }
}

void DeliverDyncScrollViewItem::SetID(const std::string& id) {
    _ReadID = id;
    // Rows are bound anew, and without this one whose next piece has the same seconds left would
    // skip the drawing below.
    shownSeconds_ = -1;
    config_ = GameDataManager::HallDecoratCfgs().FindConfig(id);
    if (config_ == nullptr) {
        return;
    }
    _DeliverIcon->SetPicture(GameFactoryManager::LoadIcon(config_->itemicon()));
    _DeliverName->SetText(ExtendMethods::ToLanguage(config_->nameid()));
    _ButtonAds->SetRewardText("UI_PopBuyFitment_Button_DliverAds");
    place_->Show(*config_);
    UpdateTime(id);
}

void DeliverDyncScrollViewItem::UpdateTime(const std::string& id) {
    if (_ReadID.empty()) {
        LLog::e("", "id异常");
        return;
    }
    if (id != _ReadID || config_ == nullptr) {
        return;
    }
    HallDecorationUserDataArgs* const owned = GameDataManager::Record<HallDecorationUserData>().FindDec(id);
    int seconds = owned != nullptr ? owned->TimeRemain() : 0;
    // The way has become shorter since: nothing takes longer than its table says.
    if (std::int64_t now = 0; seconds > config_->deliversecond() && GameDataManager::GetServerTimeStamp(now)) {
        seconds = config_->deliversecond();
        owned->DeliverCD.CompleteTimestamp = now + seconds;
        owned->DeliverCD.SaveData();
    }
    // Ticks come far more often than the seconds change, so texts and road are touched just when
    // the number is a new one.
    if (std::exchange(shownSeconds_, seconds) == seconds) {
        return;
    }
    _UIState->Display(seconds > 0 ? DeliverDyncScrollViewItemUIState::Ads : DeliverDyncScrollViewItemUIState::Use);
    _DeliverTimeRemain->SetText(UserDataCDExtendMethod::ToMinSecond(seconds));
    road_->Show(seconds, config_->deliversecond());
}

// The film is for this piece, also when another arrival has moved the rows meanwhile. The next tick shows it.
void DeliverDyncScrollViewItem::OnClickAds() {
    // No film is played for a piece that isn't owned, as EndDelivery would find nothing to end.
    if (GameDataManager::Record<HallDecorationUserData>().HasDecoration(_ReadID)) {
        AdsPlayManager::Reward().Play(
            {[id = _ReadID] { GameDataManager::Record<HallDecorationUserData>().EndDelivery(id); }}, kListFilm);
    }
}

} // namespace cafe

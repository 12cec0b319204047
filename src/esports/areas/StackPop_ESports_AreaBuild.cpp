/*
 * Shows one area of the club and builds its next level, for coins or with a film. Show opens the
 * pop and hands it an area; SetAreaType fills m_DataGroup, from which the buttons are set, and
 * Refresh runs again when goods change while the pop is open. Both buttons end in an
 * ESportsAreaLevelUpPurchaseOperation made for that one purchase, and OnLevelUp then loads the new
 * level. The listener added in Opened is removed in Closed.
 */
#include "esports/areas/StackPop_ESports_AreaBuild.h"

#include "api/Guide.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/areas/ESportsAreaLevelUpPurchaseOperation.h"
#include "esports/areas/Pop_ESports_AreaAndTeamMember.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(StackPop_ESports_AreaBuild);

void StackPop_ESports_AreaBuild::Show(ESportsAreaTypeEnum areaType) {
    if (auto* const pop =
            StackPopManager::Instance().Open<StackPop_ESports_AreaBuild>(StackPopEnum::StackPop_ESports_AreaBuild)) {
        pop->SetAreaType(areaType);
    }
}

void StackPop_ESports_AreaBuild::Created() {
    StackPopBase::Created();
    _PurchaseButton->onClick.Add(this, &StackPop_ESports_AreaBuild::OnClickButton);
    _AdsPurchaseButton->onClick.Add(this, &StackPop_ESports_AreaBuild::OnClickButtonReward);
}

void StackPop_ESports_AreaBuild::Opened() {
    StackPopBase::Opened();
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
    AdsPlayManager::Banner().ShowBanner_H5();
    // The cashier goes on collecting behind it.
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(this, MEventType::OnBagGoodsItemCountChanged,
                                                              {this, [this](const auto&) { Refresh(); }});
    TKAnalytics::show_button("电竞区域弹框");
}

void StackPop_ESports_AreaBuild::Closed() {
    StackPopBase::Closed();
    AdsPlayManager::Banner().HideBanner_H5();
    MEventCentre::RemoveListener(this);
}

// ---- what it shows

void StackPop_ESports_AreaBuild::SetAreaType(ESportsAreaTypeEnum areaType) {
    // The group is built anew on every call, even for the same area. OnLevelUp relies on this to
    // bring in the rows after a purchase, as Refresh alone keeps the group it has.
    m_DataGroup = ESportsAreaDataGroup(areaType);
    _ESportsAreaTopicBorad->SetAreaType(areaType, m_DataGroup);
    _ESportsAreaLevelUpInfoBorad->SetAreaType(areaType);
    _ESportsAreaConditionInfoBorad->SetAreaType(areaType);
    _ESportsAreaConsumeInfoBorad->SetAreaType(areaType);
    Refresh();
}

void StackPop_ESports_AreaBuild::Refresh() {
    // SetButton dereferences this row, so nothing below may run while it is null.
    if (m_DataGroup._Intensify == nullptr) {
        return;
    }
    _ESportsAreaLevelUpInfoBorad->UpdateItem();
    _ESportsAreaConditionInfoBorad->UpdateItem();
    _ESportsAreaConsumeInfoBorad->UpdateItem();
    SetButton();
}

void StackPop_ESports_AreaBuild::SetButton() {
    // Hidden on each pass, so that only OfferFilm, handed to the price below, can bring it back.
    // With no next state it stays hidden.
    _AdsPurchaseButton->GetNode().SetActive(false);
    if (!m_DataGroup.HasNextState()) {
        return;
    }
    // The first match wins: a default area reads as a first purchase even if its state would
    // change as well.
    const std::string_view label = ESportsAreaController::GetIsDefaultArea(m_DataGroup._Config->id())
                                       ? "UI_ESportsArea_PurchaseFirst_Button"
                                   : m_DataGroup.GetWillChangeState() ? "UI_ESportsArea_PurchaseNextState_Button"
                                                                      : "UI_ESportsArea_PurchaseLevelUp_Button";
    const ESportsAreaCfg_Intensifys& row = *m_DataGroup._Intensify;
    _AdsPurchaseButton->SetRewardText("UI_Common_VideoFixCoin");
    // The row holds hundredths: a videofixcoin of 30 is passed on as 0.3. The cast keeps the
    // fraction, which a division of whole numbers would drop.
    _PurchaseButton->SetPriceWithFix_Coin(row.consumecoin(), label, static_cast<float>(row.videofixcoin()) / 100,
                                          {this, &StackPop_ESports_AreaBuild::OfferFilm});
    // Captures the area type by value and makes a new operation for each question, so the answer
    // hangs neither on this pop nor on an older operation.
    _PurchaseButton->SetWouldBuy(
        [type = m_DataGroup._AreaType] { return ESportsAreaLevelUpPurchaseOperation(type).IsPossible(); });
}

void StackPop_ESports_AreaBuild::OfferFilm(bool isFix) {
    ESportsAreaLevelUpPurchaseOperation operation(m_DataGroup._AreaType, true);
    // This runs while the price is being set and not on a tap, so the operation has to keep quiet
    // about what is missing.
    operation.showMessage = false;
    _AdsPurchaseButton->GetNode().SetActive(isFix && operation.IsMeetConditions());
}

// ---- the buttons

void StackPop_ESports_AreaBuild::OnClickButton() {
    // Until the pause begun by the last level-up is over, a tap does nothing. A quick double tap
    // thus pays for one level and not for two.
    if (!beforeNextLevel_.IsOver()) {
        return;
    }
    const ESportsAreaTypeEnum areaType = m_DataGroup._AreaType;
    ESportsAreaLevelUpPurchaseOperation operation(areaType);
    operation.onReplaceArea = {this, &StackPop_ESports_AreaBuild::CloseAfterPurchase};
    if (operation.Purchase()) {
        OnLevelUp(areaType);
    }
}

void StackPop_ESports_AreaBuild::OnClickButtonReward() {
    if (!beforeFilm_.IsOver()) {
        return;
    }
    const ESportsAreaTypeEnum areaType = m_DataGroup._AreaType;
    // Asked again at the tap, since things may have changed after OfferFilm showed the button. The
    // film starts only if its level-up could go through. The area type is captured because the pop
    // may show another area by the time the film ends.
    if (ESportsAreaLevelUpPurchaseOperation(areaType, true).IsMeetConditions()) {
        AdsPlayManager::Reward().Play({this, [this, areaType] { LevelUpByFilm(areaType); }},
                                      "Ads_Reward_AreaBuilding_Purchase");
    }
}

void StackPop_ESports_AreaBuild::LevelUpByFilm(ESportsAreaTypeEnum areaType) {
    // Works for the area the film was started for, whatever the pop shows now. OnLevelUp sorts out
    // whether there is something to redraw.
    ESportsAreaLevelUpPurchaseOperation operation(areaType);
    operation.onReplaceArea = {this, &StackPop_ESports_AreaBuild::CloseAfterPurchase};
    if (operation.PurchaseWithFilm()) {
        OnLevelUp(areaType);
    }
}

// A rebuilt area has closed the pop.
void StackPop_ESports_AreaBuild::OnLevelUp(ESportsAreaTypeEnum areaType) {
    // Both pauses begin before the look at the pop, so they hold even if the purchase has closed
    // it.
    beforeNextLevel_.Begin();
    beforeFilm_.Begin(TapPause::kSurprise);
    // A film may end after the pop was closed or given another area. The level is bought all the
    // same, but redrawing would then put the wrong area on the screen.
    if (IsOpen() && m_DataGroup._AreaType == areaType) {
        SetAreaType(areaType);
        m_LevelUpAnimation->Play("EsportsFacilityLevelUP_Animation");
    }
}

void StackPop_ESports_AreaBuild::CloseAfterPurchase() {
    // Both closings are guarded: after a film this pop may already be closed, and the office need
    // not be open.
    if (IsOpen()) {
        Close();
    }
    if (auto* const office = Pop_ESports_AreaAndTeamMember::GetOpen()) {
        office->Close();
    }
}

} // namespace cafe

/*
 * Shows one staff member and lets the player hire or level him up, for coins or for a film. Show
 * opens the popup and sets the id; from then on UpdateItem reads data_ anew and passes the id on
 * to the boards. GetState decides which button zone is shown and which buttons get a price. While
 * it is open, level-ups, ended waits and changes in the bag lead back to UpdateItem.
 */
#include "characters/staff/screens/StackPop_StaffInfo.h"

#include "characters/staff/HallStaffLevelUpPurchaseOperation.h"
#include "characters/staff/StaffController.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/conditions/ConditionHelper.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/UIManager.h"
#include "ui/names/StackPopEnum.h"
#include "ui/redpoint/RedPointManager.h"

namespace cafe {

COMPONENT(StackPop_StaffInfo);

// Null when he isn't enabled or the popup couldn't be opened.
StackPop_StaffInfo* StackPop_StaffInfo::Show(std::string_view staffID) {
    if (!StaffDataGroup(staffID).IsEnable()) {
        return nullptr;
    }
    auto* const pop = StackPopManager::Instance().Open<StackPop_StaffInfo>(StackPopEnum::StackPop_StaffInfo);
    if (pop != nullptr) {
        pop->SetID(staffID);
    }
    return pop;
}

void StackPop_StaffInfo::Created() {
    StackPopBase::Created();
    // Hiring and levelling up share their handlers, since the operation needs only the id.
    PurchaseButton_->onClick.Add(this, &StackPop_StaffInfo::OnClickLevelUp);
    LvUpButton_->onClick.Add(this, &StackPop_StaffInfo::OnClickLevelUp);
    AdsPurchaseButton_->onClick.Add(this, &StackPop_StaffInfo::OnClickAdsLevelUp);
    AdsLvUpButton_->onClick.Add(this, &StackPop_StaffInfo::OnClickAdsLevelUp);
    // The button zone has to be chosen anew once the wait is cleared.
    StaffLevelUpCDInfo_->onClearCD = {this, &StackPop_StaffInfo::UpdateItem};
}

void StackPop_StaffInfo::Opened() {
    StackPopBase::Opened();
    AdsPlayManager::Banner().ShowBanner_H5();
    StaffController& staff = StaffController::Instance();
    // What is added here is removed by owner in Closed; a new listener needs its counterpart
    // there, or it would outlast the popup's closing.
    staff.onStaffLevelUp.Add(this, &StackPop_StaffInfo::OnStaffChanged);
    staff.allStaffLevelUpCD.onComplete.Add(this, &StackPop_StaffInfo::OnStaffChanged);
    // The cashier goes on collecting behind it.
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(this, MEventType::OnBagGoodsItemCountChanged,
                                                              {this, [this](const auto&) { UpdateItem(); }});
    TKAnalytics::show_button("员工信息");
}

void StackPop_StaffInfo::Closed() {
    StackPopBase::Closed();
    AdsPlayManager::Banner().HideBanner_H5();
    StaffController& staff = StaffController::Instance();
    staff.onStaffLevelUp.RemoveOwner(this);
    staff.allStaffLevelUpCD.onComplete.RemoveOwner(this);
    MEventCentre::RemoveListener(this);
}

// ---- what it shows

void StackPop_StaffInfo::SetID(std::string_view targetID) {
    data_ = StaffDataGroup(targetID);
    RedPointManager::Instance().Boradcast(RedPointGroup::NewStaffFind, ReadID(), false);
    UpdateItem();
}

void StackPop_StaffInfo::OnStaffChanged(const std::string& staffID) {
    // The signals come for any of the staff, but only the one on show matters.
    if (staffID == ReadID()) {
        UpdateItem();
    }
}

void StackPop_StaffInfo::UpdateItem() {
    data_ = StaffDataGroup(ReadID());
    // GetState dereferences userData without a check, so this has to come before it. The popup
    // then keeps what it showed last.
    if (!data_.IsEnable()) {
        return;
    }
    DiffButtonZoneStyle_->Display(GetState());
    StaffInfoBorad_->SetID(ReadID());
    StaffEffectInfoBorad_->SetID(ReadID());
    StaffLevelUpCDInfo_->SetID(ReadID());
    UpdateButtonConsume();
}

StackPop_StaffInfo::ButtonZoneState StackPop_StaffInfo::GetState() const {
    // The order counts: somebody not hired has no wait to look at, and at the highest level a wait
    // that is still running no longer matters.
    if (!data_.userData->IsPurchased) {
        return ButtonZoneState::NeedBuy;
    }
    if (data_.configNextLv == nullptr) {
        return ButtonZoneState::LevelMax;
    }
    // With 1 second left he still waits; at 0 the button for the next level appears.
    const bool isWaiting = UserDataCDExtendMethod::GetCDTimeRemain(&data_.userData->LevelUp) >= 1;
    return isWaiting ? ButtonZoneState::LevelUpCD : ButtonZoneState::LevelUp;
}

void StackPop_StaffInfo::UpdateButtonConsume() {
    const ButtonZoneState state = GetState();
    // The other two states have no price to show.
    if (state != ButtonZoneState::NeedBuy && state != ButtonZoneState::LevelUp) {
        return;
    }
    const bool isHiring = state == ButtonZoneState::NeedBuy;
    const Ref<PreinstallButton> film = isHiring ? AdsPurchaseButton_ : AdsLvUpButton_;
    const bool isAllowed = ConditionHelper::IsMeetCondition(ConditionView(data_.GetLevelUpCondition()));
    // The film is offered only when the coins nearly suffice and the condition is met. The
    // condition is taken as it stands now; the next UpdateItem asks again.
    const PreinstallButton::CanFix offerFilm{this, [film, isAllowed](bool isNearlyPaid) {
                                                 film->GetNode().SetActive(isNearlyPaid && isAllowed);
                                                 film->SetRewardText("UI_Common_VideoFixCoin");
                                             }};
    PreinstallButton& pay = isHiring ? *PurchaseButton_ : *LvUpButton_;
    // FixCoin is a percentage, and the float divisor keeps its fraction: 20 would become 0.2,
    // where whole numbers would give 0.
    pay.SetPriceWithFix_Coin(data_.GetLevelUpNeedCoins(), isHiring ? "UI_PopStaff_Purchase_0" : "UI_PopStaff_Purchase",
                             StaffLevels::FixCoin / 100.0F, offerFilm);
    // A new operation is made at each question, so the answer follows the present state and not
    // that of the last update.
    pay.SetWouldBuy([id = ReadID()] { return HallStaffLevelUpPurchaseOperation(id).IsPossible(); });
}

// ---- the buttons

void StackPop_StaffInfo::OnClickLevelUp() {
    HallStaffLevelUpPurchaseOperation operation(ReadID());
    operation.playLvupSound = true;
    // A refused purchase leaves the display as it is.
    if (operation.Purchase()) {
        UpdateItem();
    }
}

void StackPop_StaffInfo::OnClickAdsLevelUp() {
    // Only whether there is a server time counts, not its value. Both checks come before the film,
    // so that nobody watches one for a level he can't get.
    if (std::int64_t now = 0; !GameDataManager::GetServerTimeStamp(now)) {
        UIManager::Refuse("Msg_NoServerTime"); // his wait for the next level needs it
    } else if (BasePurchaseOperation::IsMeetCondition({data_.GetLevelUpCondition()}, true)) {
        // The id is copied, because the popup may show somebody else by the time the film ends.
        AdsPlayManager::Reward().Play({this, [this, id = ReadID()] { LevelUpByAds(id); }}, "Ads_Reward_LevelUpStaff");
    }
}

void StackPop_StaffInfo::LevelUpByAds(const std::string& staffID) {
    HallStaffLevelUpPurchaseOperation operation(staffID);
    operation.playLvupSound = true;
    // The level goes to the one for whom the film was started, while the update after it redraws
    // whoever is on show.
    operation.PurchaseWithFilm();
    UpdateItem();
}

} // namespace cafe

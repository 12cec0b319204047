/*
 * Draws one staff card and answers its tap. The state, worked out from purchase, find conditions
 * and level, picks the group shown and the portrait's colour. The card redraws when it gets an id,
 * when its member levels up or ends his wait, and when the pop it opened closes. CheckState and
 * CheckFinds are static and need no card.
 */
#include "characters/staff/screens/StaffMenuItem.h"

#include "characters/staff/HallStaffLevelUpPurchaseOperation.h"
#include "characters/staff/StaffController.h"
#include "characters/staff/screens/StackPop_StaffInfo.h"
#include "config/LanguageManager.h"
#include "config/tables/StaffCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "ui/UIManager.h"
#include "ui/redpoint/RedPointManager.h"

namespace cafe {

COMPONENT(StaffMenuItem);

StaffStateEnum StaffMenuItem::CheckState(std::string_view id) {
    // Purchase is asked first, so the find conditions no longer matter for somebody already hired.
    if (!StaffModel::GetIfPurchased(id)) {
        return CheckFinds(id, false) ? StaffStateEnum::NeedBuy : StaffStateEnum::Unfind;
    }
    return GameDataManager::Record<StaffUserData>().IsLevelMax(id) ? StaffStateEnum::LevelMax : StaffStateEnum::HasBuy;
}

bool StaffMenuItem::CheckFinds(std::string_view id, bool showMessage) {
    const StaffCfg* const staff = StaffModel::FindStaffConfig(id);
    if (staff == nullptr) {
        return false;
    }
    // Only one unmet condition is reported, not a list of them. Null means that all are met.
    const CfgCondition* const missing = ConditionHelper::GetNotMeetCondition(staff->finds());
    if (missing != nullptr && showMessage) {
        UIManager::Refuse(ConditionHelper::ConvertToString(*missing));
    }
    return missing == nullptr;
}

void StaffMenuItem::Validate() {
    GameBase::Validate();
    // A button that is already set is kept; the search runs only for an empty field.
    if (!Button_) {
        Button_ = GetNode().GetBelow<engine::Button>(true);
    }
}

void StaffMenuItem::Created() {
    GameBase::Created();
    Button_->onClick.Add(this, &StaffMenuItem::OnClick);
    StaffController::Instance().onStaffLevelUp.Add(this, &StaffMenuItem::OnStaffChanged);
    StaffController::Instance().allStaffLevelUpCD.onComplete.Add(this, &StaffMenuItem::OnStaffChanged);
}

// ---- what it shows

void StaffMenuItem::UpdateItem(int /*index*/, const std::any& data) {
    // The pointer form of any_cast gives null for data of another type instead of throwing. Such a
    // row gets an empty id.
    const auto* const id = std::any_cast<std::string>(&data);
    SetID(id != nullptr ? *id : "");
}

void StaffMenuItem::SetID(std::string_view id) {
    readID_ = id;
    UpdateItem();
}

void StaffMenuItem::OnStaffChanged(const std::string& staffID) {
    if (staffID == readID_) {
        UpdateItem();
    }
}

void StaffMenuItem::UpdateItem() {
    using ExtendMethods::ToLanguage;
    const StaffDataGroup data(readID_);
    Visible_->SetActive(data.IsEnable());
    // This return must stay ahead of the reads of userData and config below.
    if (!data.IsEnable()) {
        return;
    }
    Visible_->SetName("Card_" + readID_);
    RedPointManager::SetCondition(&GetNode(), readID_, true);
    const StaffStateEnum state = CheckState(readID_);
    Group_->Display(state);

    StaffUserDataArgs& staff = *data.userData;
    m_LvUpBar->SetCountdownTime(staff.LevelUp.CanLevelUpTime, staff.LevelUp.LevelUpCDCycle);
    // The remaining time counts only for somebody hired and below the top level, so a leftover
    // time can't bring up the bar at LevelMax.
    const bool isWaiting =
        state == StaffStateEnum::HasBuy && UserDataCDExtendMethod::GetCDTimeRemain(&staff.LevelUp) > 0;
    m_LvUpBar->GetNode().SetActive(isWaiting);
    m_LevelPurchaseStateText->SetEnabled(!isWaiting); // the bar takes its place

    Icon_->SetPicture(GameFactoryManager::LoadStaffIcon(readID_));
    Icon_->SetColor(state == StaffStateEnum::Unfind ? unknownColor_ : Color(1, 1, 1, 1));
    Name_->SetText(ToLanguage(data.config->nameid()));
    m_LvText->SetText(staff.IsPurchased ? ToLanguage("UI_Staff_Lv_Format1", staff.Level) : "");
    m_LevelPurchaseStateText->SetText(ToLanguage(staff.IsPurchased ? "UI_Staff_Canlevelup" : "UI_Staff_Canlevelup_0"));
    const std::string price =
        Format("{} {}", GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_COIN), data.GetLevelUpNeedCoins());
    Price_->SetText(price);
    LvUpPrice_->SetText(price);
    for (const Ref<PriceGround>& ground : {priceGround_, lvUpPriceGround_}) {
        // The id is copied into the check, which therefore needs no access to the card; each
        // UpdateItem sets a new one for the present id. It says yes only when no level-up wait is
        // left and the purchase is possible.
        ground->SetWouldBuy([id = readID_] {
            return GameDataManager::Record<StaffUserData>().GetLvUpTime(id) < 1 &&
                   HallStaffLevelUpPurchaseOperation(id).IsPossible();
        });
    }
    shift_->SetID(readID_);
}

// ---- the tap

void StaffMenuItem::OnClick() {
    // For somebody not yet found the check is run again, this time to tell the player the unmet
    // condition. In every other state the pop opens, and Show may still give null.
    if (CheckState(readID_) == StaffStateEnum::Unfind) {
        CheckFinds(readID_, true);
    } else if (StackPop_StaffInfo* const pop = StackPop_StaffInfo::Show(readID_)) {
        // The card is redrawn on closing, to catch changes that came without one of the
        // controller's events.
        pop->SetOnCloseCallback({this, [this] { UpdateItem(); }});
    }
}

} // namespace cafe

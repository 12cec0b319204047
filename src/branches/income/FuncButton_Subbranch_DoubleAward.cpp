/*
 * Shows the time left of the doubled income in the city on screen, and opens the window for more
 * once the floor needed for it is built. The lock is worked out from the player's records when the
 * button appears and when "GuideDoubleGet" arrives, while the time is read again each second.
 */
#include "branches/income/FuncButton_Subbranch_DoubleAward.h"

#include "branches/EachSecond.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchDoubleFloorAwardView.h"
#include "engine/templates/ComponentType.h"
#include "platform/EventCenter.h"
#include "platform/Tools.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(FuncButton_Subbranch_DoubleAward);

void FuncButton_Subbranch_DoubleAward::Created() {
    BaseFuncButton::Created();
    EventCenter::AddEvent(this, "GuideDoubleGet", {this, [this](const std::any&) { SetUnLock(); }});
}

void FuncButton_Subbranch_DoubleAward::Destroyed() {
    EventCenter::RemoveEvent(this);
    BaseFuncButton::Destroyed();
}

void FuncButton_Subbranch_DoubleAward::Shown() {
    FuncButton::Shown();
    SetUnLock();
    // The routine drives UpdateCD, which the window opened below also gets as its callback, so a
    // gain there shows without waiting for the next second.
    StartRoutine(EachSecond({this, &FuncButton_Subbranch_DoubleAward::UpdateCD}));
}

void FuncButton_Subbranch_DoubleAward::UpdateCD() {
    const std::optional<int> city = SubbranchFlagshipStoreViewController::Instance().CurrentCity();
    // Without a current city nothing is left, so the title stands in place of the time.
    const std::int64_t left = city ? Subbranch::GetCityUserData(*city)->GetTargetCityDoubleAwardRemainTime() : 0;
    if (left > 0) {
        m_CDTxt->SetText(Tools::FormatTime1(left, true));
    }
    m_CD->SetActive(left > 0);
    m_DoubleTitleTxt->SetActive(left <= 0);
}

bool FuncButton_Subbranch_DoubleAward::IsUnlocked() {
    // Index 1 is the second floor. It has to be built, not just opened, and the city on screen
    // doesn't matter.
    return Subbranch::User().IsForntBuy(static_cast<int>(SubbranchCityOrderInMapEnum::ChengDu), 1);
}

void FuncButton_Subbranch_DoubleAward::SetUnLock() {
    m_LockGo->SetActive(!IsUnlocked());
}

void FuncButton_Subbranch_DoubleAward::OnClickButton() {
    if (!IsUnlocked()) {
        UIManager::Refuse("UI_NeedUnlockSecondFloor");
        return;
    }
    if (const std::optional<int> city = SubbranchFlagshipStoreViewController::Instance().CurrentCity()) {
        SubbranchDoubleFloorAwardViewController::Instance().Open(*city,
                                                                 {this, &FuncButton_Subbranch_DoubleAward::UpdateCD});
    }
}

} // namespace cafe

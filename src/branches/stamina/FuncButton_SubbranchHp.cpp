/*
 * Two buttons that open the same offer of more stamina. The first also follows the stamina while
 * it is shown: it subscribes in Shown, gets its texts through UpdateInfo and unsubscribes in
 * Hidden.
 */
#include "branches/stamina/FuncButton_SubbranchHp.h"

#include "branches/stamina/SubbranchAddPKHPViewController.h"
#include "engine/templates/ComponentType.h"
#include "startup/saves/UserDataCD.h"

namespace cafe {

COMPONENT(FuncButton_SubbranchHp);
COMPONENT(FuncButton_AddHP);

void FuncButton_SubbranchHp::Shown() {
    FuncButton::Shown();
    // StartTrace calls UpdateInfo at once for a new listener, so the texts are right before the
    // first second has passed.
    SubbranchHpController::Instance().StartTrace({this, &FuncButton_SubbranchHp::UpdateInfo});
}

void FuncButton_SubbranchHp::Hidden() {
    FuncButton::Hidden();
    // The same object and method as in Shown, by which the listener is found again.
    SubbranchHpController::Instance().EndTrace({this, &FuncButton_SubbranchHp::UpdateInfo});
}

void FuncButton_SubbranchHp::UpdateInfo(const SubbranchHpController::HpTimeRemainInfo& info) {
    m_ValueText->SetText(Format("{}/{}", info.cur, info.max));
    m_CountDown->SetActive(info.cur < info.max);
    m_TimeRemainText->SetText(info.countdown > 0 ? UserDataCDExtendMethod::ToMinSecond(info.countdown) : "");
}

void FuncButton_SubbranchHp::OnClickButton() {
    SubbranchAddPKHPViewController::Instance().Open();
}

void FuncButton_AddHP::OnClickButton() {
    SubbranchAddPKHPViewController::Instance().Open();
}

} // namespace cafe

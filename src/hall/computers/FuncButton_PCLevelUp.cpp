/*
 * Opens the computers' window, and shows on the button whether they are locked or too slow. The
 * state comes from the controller, which reports changes while the button is shown.
 */
#include "hall/computers/FuncButton_PCLevelUp.h"

#include "engine/templates/ComponentType.h"
#include "hall/computers/PCComponentController.h"

namespace cafe {

COMPONENT(FuncButton_PCLevelUp);

void FuncButton_PCLevelUp::Shown() {
    FuncButton::Shown();
    // Changes while it was hidden went unheard, so it looks once for itself.
    UpdateState();
    PCComponentController::Instance().onUpdateBuff.Add(this, &FuncButton_PCLevelUp::UpdateState);
}

void FuncButton_PCLevelUp::Hidden() {
    FuncButton::Hidden();
    PCComponentController::Instance().onUpdateBuff.Remove({this, &FuncButton_PCLevelUp::UpdateState});
}

void FuncButton_PCLevelUp::UpdateState() {
    PCComponentController& computers = PCComponentController::Instance();
    const bool isUnlock = computers.IsFuncUnlock(false);
    m_LockedIcon->SetActive(!isUnlock);
    // The lock goes first: the warning stays away while the computers are locked, even with a
    // debuff.
    m_ShowIfDebuff->SetActive(isUnlock && computers.CurrentBuffState().isDebuff);
}

void FuncButton_PCLevelUp::OnClickButton() {
    PCComponentController::Instance().OpenMainPop();
}

} // namespace cafe

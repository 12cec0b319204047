/*
 * Passes a click on to CloseAndGoToHall() of the one map controller, and keeps no state of its
 * own.
 */
#include "branches/flagship/FuncButton_Subbranch_FromFlagshipToHall.h"

#include "branches/map/SubbranchMapViewController.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(FuncButton_Subbranch_FromFlagshipToHall);

void FuncButton_Subbranch_FromFlagshipToHall::OnClickButton() {
    SubbranchMapViewController::Instance().CloseAndGoToHall();
}

} // namespace cafe

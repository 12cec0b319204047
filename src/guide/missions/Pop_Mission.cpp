/*
 * Opens the window of goals from its button and keeps the currencies lifted while it is open.
 */
#include "guide/missions/Pop_Mission.h"

#include "api/Goods.h"
#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_Mission);
COMPONENT(Pop_Mission);

void FuncButton_Mission::OnClickButton() {
    PopManager::Instance().Open(PopName::Pop_Mission);
}

void Pop_Mission::SetSelectExpatriatePage() {
    expatriates_->Focus();
}

void Pop_Mission::Opened() {
    PopBase::Opened();
    api::Goods::Get().LiftCurrencies(true); // so that the player sees his awards arrive
}

void Pop_Mission::Closed() {
    PopBase::Closed();
    // Takes back the lift from Opened, so the two calls must stay a pair.
    api::Goods::Get().LiftCurrencies(false);
}

} // namespace cafe

#include "characters/customers/Pop_NewCusEnter.h"

#include "api/Adverts.h"
#include "characters/customers/CustomerController.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Pop_NewCusEnter);

void Pop_NewCusEnter::SetID(std::string_view targetID) {
    m_CollectionInfoBoard->SetID(targetID);
    guest_ = targetID;
    isSeen_ = false;
}

void Pop_NewCusEnter::Created() {
    PopBase::Created();
    m_FullClose->onClick.Add(this, [this] { Close(); });
}

void Pop_NewCusEnter::Opened() {
    PopBase::Opened();
    api::Adverts::Get().ShowBanner_H5();
    if (CustomerController::Instance().IsBadMoment()) {
        GiveWay();
    } else {
        MAudioManager::Instance().PlaySound("SoundEffect_Event");
    }
}

void Pop_NewCusEnter::Step() {
    PopBase::Step();
    if (CustomerController::Instance().IsBadMoment()) {
        GiveWay();
    } else if (!std::exchange(isSeen_, true)) {
        CustomerController::Instance().SetIntroduced(guest_);
    }
}

// While he waited behind another pop, or since he came, the player has gone to a game or to the branch stores, or
// opened another window, or a lesson has begun.
void Pop_NewCusEnter::GiveWay() {
    Close();
    CustomerController::Instance().IntroduceLater(guest_);
}

void Pop_NewCusEnter::Closed() {
    api::Adverts::Get().HideBanner_H5();
    PopBase::Closed();
}

} // namespace cafe

#include "characters/customers/Pop_NewCusEnter.h"

#include "api/Adverts.h"
#include "characters/customers/CustomerController.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Pop_NewCusEnter);

// His turn may come at a bad moment: while he waited behind another pop, the player has gone to a game or to the branch
// stores, or opened another window, or a lesson has begun.
void Pop_NewCusEnter::SetID(std::string_view targetID) {
    m_CollectionInfoBoard->SetID(targetID);
    guest_ = targetID;
    if (CustomerController::Instance().IsBadMoment()) {
        Close();
    }
}

void Pop_NewCusEnter::Created() {
    PopBase::Created();
    m_FullClose->onClick.Add(this, [this] { Close(); });
}

void Pop_NewCusEnter::Opened() {
    PopBase::Opened();
    api::Adverts::Get().ShowBanner_H5();
    isSeen_ = false;
    sinceOpened_.Begin(TapPause::kSurprise);
    taps_->SetTakesTaps(false);
    if (!CustomerController::Instance().IsBadMoment()) {
        MAudioManager::Instance().PlaySound("SoundEffect_Event");
    }
}

void Pop_NewCusEnter::Step() {
    PopBase::Step();
    if (CustomerController::Instance().IsBadMoment()) {
        Close();
    } else if (!isSeen_ && sinceOpened_.IsOver()) {
        isSeen_ = true;
        taps_->SetTakesTaps(true);
        CustomerController::Instance().SetIntroduced(guest_);
    }
}

void Pop_NewCusEnter::Closed() {
    api::Adverts::Get().HideBanner_H5();
    if (!isSeen_) {
        CustomerController::Instance().IntroduceLater(guest_);
    }
    PopBase::Closed();
}

} // namespace cafe

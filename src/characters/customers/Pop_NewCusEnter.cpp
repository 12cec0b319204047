#include "characters/customers/Pop_NewCusEnter.h"

#include "api/Adverts.h"
#include "api/Guide.h"
#include "characters/customers/CustomerController.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "ui/GameViewManager.h"

namespace cafe {

COMPONENT(Pop_NewCusEnter);

void Pop_NewCusEnter::SetID(std::string_view targetID) {
    m_CollectionInfoBoard->SetID(targetID);
    guest_ = targetID;
}

void Pop_NewCusEnter::Created() {
    PopBase::Created();
    m_FullClose->onClick.Add(this, [this] { Close(); });
}

// Not in the middle of a lesson.
void Pop_NewCusEnter::Opened() {
    PopBase::Opened();
    if (!GameViewManager::IsGameOn()) {
        MAudioManager::Instance().PlaySound("SoundEffect_Event");
    }
    api::Adverts::Get().ShowBanner_H5();
    if (api::Guide::Get().IsGuiding()) {
        Close();
    }
}

// While he waited behind another pop, or since he came, the player has gone to a game or to the branch stores.
void Pop_NewCusEnter::Step() {
    PopBase::Step();
    if (GameViewManager::IsGameOn()) {
        Close();
        CustomerController::Instance().IntroduceLater(guest_);
    }
}

void Pop_NewCusEnter::Closed() {
    api::Adverts::Get().HideBanner_H5();
    PopBase::Closed();
}

} // namespace cafe

#include "characters/customers/Pop_NewCusEnter.h"

#include "api/Adverts.h"
#include "api/Guide.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Pop_NewCusEnter);

void Pop_NewCusEnter::SetID(std::string_view targetID) {
    m_CollectionInfoBoard->SetID(targetID);
}

void Pop_NewCusEnter::Created() {
    PopBase::Created();
    m_FullClose->onClick.Add(this, [this] { Close(); });
}

// Not in the middle of a lesson.
void Pop_NewCusEnter::Opened() {
    PopBase::Opened();
    MAudioManager::Instance().PlaySound("SoundEffect_Event");
    api::Adverts::Get().ShowBanner_H5();
    if (api::Guide::Get().IsGuiding()) {
        Close();
    }
}

void Pop_NewCusEnter::Closed() {
    api::Adverts::Get().HideBanner_H5();
    PopBase::Closed();
}

} // namespace cafe

#include "characters/customers/Pop_NewCusEnter.h"

#include "api/Adverts.h"
#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(Pop_NewCusEnter);

void Pop_NewCusEnter::SetID(std::string_view targetID) {
    const CustomerCfg* const customer = GameDataManager::CustomerCfgs().FindConfig(targetID);
    if (customer == nullptr) {
        return;
    }
    m_Icon->SetPicture(GameFactoryManager::LoadIcon(customer->itemicon()));
    m_Name->SetText(ExtendMethods::ToLanguage(customer->nameid()));
    m_Description->SetText(ExtendMethods::ToLanguage(customer->descriptionid()));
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

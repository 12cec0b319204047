/*
 * Collects the ids of the running errands anew at each selection of the page, and shows the street
 * if there are any or the empty notice if not.
 */
#include "characters/errands/SubPage_Expatriates.h"

#include "characters/errands/ExpatriatesUserData.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubPage_Expatriates);

void SubPage_Expatriates::OnPageSelected() {
    datas_.clear();
    for (const ExpatriatesUserDataArgs& running : GameDataManager::Record<ExpatriatesUserData>().GetList()) {
        datas_.emplace_back(running.ID);
    }
    ShowIfEmpty_->SetActive(datas_.empty());
    street_->SetActive(!datas_.empty());
}

} // namespace cafe

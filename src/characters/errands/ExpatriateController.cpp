/*
 * Filters the table of errands by their conditions, and brings in somebody with a random one of
 * those that pass.
 */
#include "characters/errands/ExpatriateController.h"

#include "characters/errands/ExpatriatesFactory.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "core/ExtendLists.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"

namespace cafe {

std::vector<std::string> ExpatriateController::GetAllMeetConditionExpatriate() {
    std::vector<std::string> ids;
    for (const ExpatriatesCfg& errand : GameDataManager::ExpatriatesCfgs().DesList()) {
        if (ConditionHelper::IsMeetCondition(errand.comeconditions())) {
            ids.push_back(errand.id());
        }
    }
    return ids;
}

ExpatriatesNode* ExpatriateController::CreateExpatriateNode() {
    // Worked out anew, as the conditions may have changed since a caller last asked. An empty list
    // ends here, before the random pick.
    const std::vector<std::string> ids = GetAllMeetConditionExpatriate();
    if (ids.empty()) {
        return nullptr;
    }
    return GameFactoryManager::Find<ExpatriatesFactory>()->SpawnExpatriates(ExtendMethods::GetRandElement(ids));
}

} // namespace cafe

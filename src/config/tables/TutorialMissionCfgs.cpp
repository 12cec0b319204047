/*
 * Keeps pointers to the missions sorted by their order, so that mission n lies at place n - 1.
 */
#include "config/tables/TutorialMissionCfgs.h"

#include "core/ExtendLists.h"

namespace cafe {

void TutorialMissionCfgs::DoAfterConfigLoaded() {
    chain_ = GetListCopy();
    ExtendMethods::OrderBy(chain_, [](const TutorialMissionCfg* mission) { return mission->order(); });
}

const TutorialMissionCfg* TutorialMissionCfgs::GetMissionByOrder(int order) const {
    // Running past the end is normal and isn't logged. cmp_greater keeps a negative order from
    // turning into a huge unsigned number.
    if (std::cmp_greater(order, chain_.size())) {
        return nullptr;
    }
    if (order < 1) {
        LLog::e("配置文件", Format("Index Error, index={},tutorialMissionCfgs.Count={}", order - 1, chain_.size()));
        return nullptr;
    }
    const TutorialMissionCfg* const mission = chain_[static_cast<std::size_t>(order - 1)];
    // With orders 1, 2 and 4, asking for 3 logs this and still returns mission 4.
    if (mission->order() != order) {
        LLog::e("", Format("Config order not match,result.Order={},request order={}", mission->order(), order));
    }
    return mission;
}

} // namespace cafe

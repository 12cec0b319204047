/*
 * Opens a pop that lists the contract pieces of a debris pool. Each pool entry becomes an award
 * with its DebrisID, in the order given, and the scroll view takes over the finished list.
 */
#include "branches/appointing/lists/Stack_SubbranchDebrisScrollView.h"

#include "branches/Subbranch.h"
#include "engine/templates/ComponentType.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(Stack_SubbranchDebrisScrollView);

Stack_SubbranchDebrisScrollView*
Stack_SubbranchDebrisScrollView::Open(const std::vector<const PKDebrisPoolCfg*>& list) {
    auto* const pop = StackPopManager::Instance().Open<Stack_SubbranchDebrisScrollView>(
        StackPopEnum::Stack_SubbranchDebrisScrollView, Subbranch::ab_enemystore);
    if (pop != nullptr) {
        std::vector<DefaultAward> awards;
        for (const PKDebrisPoolCfg* const each : list) {
            // The -1 keeps the list from showing a count.
            awards.emplace_back(each->DebrisID, -1); // how many isn't said yet
        }
        pop->m_ScrollView->UpdateData(std::move(awards));
    }
    // Null if the pop could not be opened, so callers must check before using it.
    return pop;
}

} // namespace cafe

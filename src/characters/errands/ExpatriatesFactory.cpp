/*
 * Spawns people with errands through CustomerFactory and keeps references to them that can turn
 * null, which is why the count skips empty ones.
 */
#include "characters/errands/ExpatriatesFactory.h"

#include "characters/customers/CustomerFactory.h"

namespace cafe {

GAME_FACTORY(ExpatriatesFactory);

ExpatriatesNode* ExpatriatesFactory::SpawnExpatriates(const std::string& targetID) {
    if (targetID.empty()) {
        LLog::w("", "==创建外派人员错误,外派人员ID 为NULL");
        return nullptr;
    }
    auto* const runner =
        CustomerFactory::SpawnCharacter<ExpatriatesNode>("Agent_Expatriates_AStar", "Expatriates", targetID);
    if (runner != nullptr) {
        // Counted before he is added, so the first one in an empty hall is Expatriates_0.
        runner->GetNode().SetName(Format("Expatriates_{}", SpawnCusAmount()));
        expatriates_.emplace_back(runner);
    }
    return runner;
}

void ExpatriatesFactory::RemoveNode(const ExpatriatesNode& node) {
    // Entries that have turned null go too, so the list doesn't fill up with them.
    std::erase_if(expatriates_, [&](const Ref<ExpatriatesNode>& each) { return !each || each == &node; });
}

int ExpatriatesFactory::SpawnCusAmount() const {
    return static_cast<int>(
        std::ranges::count_if(expatriates_, [](const Ref<ExpatriatesNode>& each) { return each.Get() != nullptr; }));
}

ExpatriatesNode* ExpatriatesFactory::First() const {
    return expatriates_.empty() ? nullptr : expatriates_.front().Get();
}

} // namespace cafe

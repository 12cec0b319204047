/*
 * Keeps the saved progress of each piece of news and fits it to the current table. Find and Add
 * both hand out places inside the Progress vector, so neither result should be kept across another
 * Add.
 */
#include "guide/news/PopupEventUserData.h"

#include "config/tables/PopupEventCfgs.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(PopupEventUserData);

PopupEventUserDataArgs* PopupEventUserData::Find(std::string_view id) {
    const auto found = std::ranges::find(Progress, id, &Args::ID);
    return found != Progress.end() ? &*found : nullptr;
}

// Doesn't look for an existing entry: call Find first, as Find would return only the first of two.
PopupEventUserDataArgs& PopupEventUserData::Add(std::string_view id, std::int64_t max) {
    Progress.push_back({std::string(id), 0, max});
    SaveData();
    return Progress.back();
}

void PopupEventUserData::FitToTables(TableFit& fit) {
    const PopupEventCfgs& table = GameDataManager::PopupEventCfgs();
    fit.SetAsideUnknown(&PopupEventUserData::Progress, table);
    // An id without a config could never be shown properly, so it leaves the queue.
    std::erase_if(Waiting, [&](const std::string& id) { return table.FindConfig(id) == nullptr; });
}

} // namespace cafe

/*
 * Keeps the list of managers who work for the player free of duplicates, and fits a loaded save to
 * the tables. A new manager is looked up, added, saved and then announced, so listeners already
 * find him in the list. The repairs rely on the same lookup by id.
 */
#include "branches/records/SubbranchShopManagerUserData.h"

#include "config/tables/ShopManagerCfgs.h"
#include "core/MEventCentre.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(SubbranchShopManagerUserData);

void SubbranchShopManagerUserData::AddShopManager(std::string_view id) {
    if (HasShopManagerByID(id)) {
        LLog::e("", Format("==已经有相同的店长了ID:{}", id));
        return;
    }
    mgrs.push_back({.id = std::string(id)});
    SaveData();
    MEventCentre::Broadcast(MEventType::OnAddShopManager);
}

// The pointer leads into the vector, so it must not be kept across anything that adds a manager.
SubbranchShopManagerUserDataArgs* SubbranchShopManagerUserData::GetShopManagerByID(std::string_view id) {
    const auto manager = std::ranges::find(mgrs, id, &SubbranchShopManagerUserDataArgs::id);
    return manager != mgrs.end() ? &*manager : nullptr;
}

// ---- the save

bool SubbranchShopManagerUserData::IsPlausible() const {
    return std::ranges::all_of(mgrs, [](const auto& manager) { return manager.level >= 1; });
}

void SubbranchShopManagerUserData::FitToTables(TableFit& fit) {
    // Both lists are sifted first, because the level check below uses each manager's config
    // without a null test, also for those taken over from placing.
    fit.SetAsideUnknown(&SubbranchShopManagerUserData::mgrs, GameDataManager::ShopManagerCfgs());
    fit.SetAsideUnknown(&SubbranchShopManagerUserData::placing, GameDataManager::ShopManagerCfgs());
    // The lookup sees managers added in earlier rounds, so one who is placed twice is still added
    // once.
    for (const SubbranchPlacingShopManagerUserDataArgs& place : placing) {
        if (!HasShopManagerByID(place.id)) {
            fit.Warn(Format("{} runs a floor, and now works for the player, too", place.id));
            mgrs.push_back({.id = place.id});
        }
    }
    for (const SubbranchShopManagerUserDataArgs& manager : mgrs) {
        // The highest level is the length of the Lv list: with 5 entries, a level of 7 is too
        // high.
        fit.ClampLevel<SubbranchShopManagerUserData>(
            [id = manager.id](auto& all) -> int& { return all.GetShopManagerByID(id)->level; },
            static_cast<int>(GameDataManager::ShopManagerCfgs().FindConfig(manager.id)->Lv.size()), manager.id);
    }
}

} // namespace cafe

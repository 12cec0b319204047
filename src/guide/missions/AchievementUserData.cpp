/*
 * Holds the player's progress in achievements and decides when one is reached. Find is the way in:
 * it looks in the record, then in the single entry kept in the preferences, and at last makes a
 * new one. CheckProgress compares an entry with its table row and remembers success. The remaining
 * methods check the map and fit it to the tables.
 */
#include "guide/missions/AchievementUserData.h"

#include "config/tables/AchievementCfgs.h"
#include "core/KeyValueTools.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(AchievementUserData);

bool AchievementUserModelArgs::CheckProgress() {
    // Success is final, even if the table later asks for more or loses the row.
    if (HasMeetCondition) {
        return true;
    }
    const AchievementCfg* const config = GameDataManager::AchievementCfgs().FindConfig(ID);
    if (config == nullptr) {
        Log::e("Null Achieve Data Error " + ID);
        return false;
    }
    // Here -1 means that no target could be read. A target of 0 is valid and is met at once.
    const std::int64_t target = ExtendMethods::ToLong(config->actionvalue(), -1);
    if (target < 0) {
        LLog::e("配置文件", Format("achievement {} has no target: {}", ID, config->actionvalue()));
        return false;
    }
    HasMeetCondition = ProgressValue >= target;
    // Progress of 13 against a target of 10 becomes 10, while 7 stays 7.
    ProgressValue = std::min(ProgressValue, target);
    return HasMeetCondition;
}

void AchievementUserModelArgs::Save() const {
    KeyValueTools::SetString(ID, *this);
}

AchievementUserModelArgs* AchievementUserData::Find(std::string_view achvID) {
    if (GameDataManager::AchievementCfgs().FindConfig(achvID) == nullptr) {
        return nullptr;
    }
    if (const auto found = _AchievementDatasD.find(achvID); found != _AchievementDatasD.end()) {
        return &found->second;
    }
    // An entry from the preferences is taken over only if it carries the right ID and its progress
    // isn't negative. Otherwise a new one takes its place.
    const std::optional<Args> kept = KeyValueTools::GetString<Args>(achvID);
    if (kept && kept->ID == achvID && kept->ProgressValue >= 0) {
        // Entries of a std::map stay where they are when others are added, so the pointer outlives
        // later calls of Find.
        return &_AchievementDatasD.emplace(achvID, *kept).first->second;
    }
    return &GetNewItem(achvID);
}

AchievementUserModelArgs& AchievementUserData::GetNewItem(std::string_view achvID) {
    Args& item = _AchievementDatasD[std::string(achvID)];
    item.ID = achvID;
    item.Save();
    return item;
}

bool AchievementUserData::IsPlausible() const {
    return std::ranges::all_of(_AchievementDatasD, [](const auto& entry) {
        return entry.second.ID == entry.first && entry.second.ProgressValue >= 0;
    });
}

void AchievementUserData::FitToTables(TableFit& fit) {
    fit.SetAsideUnknown(&AchievementUserData::_AchievementDatasD, GameDataManager::AchievementCfgs());
}

} // namespace cafe

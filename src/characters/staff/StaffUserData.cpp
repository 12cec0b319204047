/*
 * Keeps the saved state of the staff: one entry per id in staffDatas, and the repairman's points
 * in xiuligong. Find is the way in for the questions about one person, and it adds the entry when
 * it is missing, so even a question can change the map. The nested records pass their SaveData on
 * to StaffModel.
 */
#include "characters/staff/StaffUserData.h"

#include "characters/staff/StaffDataGroup.h"
#include "characters/staff/StaffModel.h"
#include "config/tables/StaffCfgs.h"
#include "core/KeyValueTools.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

#include <cmath>

namespace cafe {

SAVE_RECORD(StaffUserData);

void StaffSkill::SaveData() {
    StaffModel::SaveData();
}
void StaffLevelUpCD::SaveData() {
    StaffModel::SaveData();
}
void StaffUserData_Xiuligong::SaveData() {
    StaffModel::SaveData();
}

float StaffUserData_Xiuligong::GetRecoverCycle() const {
    return static_cast<float>(StaffModel::GerRepareManRecoverCycle());
}
float StaffUserData_Xiuligong::GetRecoverMax() const {
    return static_cast<float>(StaffModel::GerRepareManRecoverMax());
}

// ---- questions

StaffUserDataArgs* StaffUserData::Find(std::string_view id) {
    if (const auto found = staffDatas.find(id); found != staffDatas.end()) {
        return &found->second;
    }
    const StaffCfg* const config = GameDataManager::StaffCfgs().FindConfig(id);
    if (config == nullptr) {
        return nullptr;
    }
    // Older games kept each of them among the preferences.
    const auto old = KeyValueTools::GetString<StaffUserDataArgs>(id);
    // A negative old level discards the whole old entry, its times included, not just the level.
    StaffUserDataArgs staff = old && old->Level >= 0 ? *old : StaffUserDataArgs();
    staff.ID = id;
    // With a highest level of 10, an old 12 becomes 10 and an old 0 stays 0, which the next line
    // takes as not hired.
    staff.Level = std::min(staff.Level, StaffLevels::MaxLevel(*config));
    staff.IsPurchased = staff.Level > 0;
    // Inserting into a std::map moves no other entry, so pointers handed out earlier stay valid.
    return &staffDatas.emplace(id, std::move(staff)).first->second;
}

int StaffUserData::GetBuyLv(std::string_view id) {
    const StaffUserDataArgs* const staff = Find(id);
    return staff != nullptr && staff->IsPurchased ? staff->Level : 0;
}

std::int64_t StaffUserData::GetLvUpTime(std::string_view id) {
    StaffUserDataArgs* const staff = Find(id);
    return staff != nullptr && staff->IsPurchased ? UserDataCDExtendMethod::GetCDTimeRemain(&staff->LevelUp) : -1;
}

bool StaffUserData::IsLevelMax(std::string_view staffID) {
    const StaffCfg* const config = GameDataManager::StaffCfgs().FindConfig(staffID);
    // Find can't return null here, because the table has just been shown to know the id.
    return config != nullptr && Find(staffID)->Level >= StaffLevels::MaxLevel(*config);
}

// ---- reading

bool StaffUserData::IsPlausible() const {
    // A point may be spent when a rounding error is still missing of it.
    return std::isfinite(xiuligong.CurrentValue) && xiuligong.CurrentValue > -1 &&
           std::ranges::all_of(staffDatas, [](const auto& entry) { return entry.second.Level >= 0; });
}

void StaffUserData::FitToTables(TableFit& fit) {
    // This has to come first: the loop dereferences FindConfig without a check.
    fit.SetAsideUnknown(&StaffUserData::staffDatas, GameDataManager::StaffCfgs());
    for (auto& [id, staff] : staffDatas) {
        staff.ID = id;
        // A level above 0 counts as hired whatever the flag says; a flag that is already set stays
        // set.
        staff.IsPurchased |= staff.Level > 0;
        if (staff.IsPurchased) {
            fit.ClampLevel<StaffUserData>([id = id](auto& all) -> int& { return all.staffDatas.at(id).Level; },
                                          StaffLevels::MaxLevel(*GameDataManager::StaffCfgs().FindConfig(id)), id);
        }
    }
}

} // namespace cafe

/*
 * Gathers what table and save know about one person. The rows are fixed at construction while the
 * entry in the save is live, so a group kept across a level-up shows the new level beside the old
 * rows.
 */
#include "characters/staff/StaffDataGroup.h"

#include "config/tables/StaffCfgs.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "startup/GameDataManager.h"

namespace cafe {

const StaffCfg_StaffLV* StaffLevels::FindLevelConfig(const StaffCfg& staff, int level) {
    const auto& rows = staff.stafflvs();
    const auto row =
        std::find_if(rows.rbegin(), rows.rend(), [level](const auto& each) { return each.level() == level; });
    return row != rows.rend() ? &*row : nullptr;
}

int StaffLevels::MaxLevel(const StaffCfg& staff) {
    // The rows needn't be in order; without rows the answer is 0.
    int level = 0;
    for (const StaffCfg_StaffLV& row : staff.stafflvs()) {
        level = std::max(level, row.level());
    }
    return level;
}

StaffDataGroup::StaffDataGroup(std::string_view staffID)
    : readID(staffID), config(GameDataManager::StaffCfgs().FindConfig(staffID)) {
    // For an unknown id the save isn't asked, and the pointers stay null.
    if (config != nullptr) {
        userData = GameDataManager::Record<StaffUserData>().Find(staffID);
        configLv = StaffLevels::FindLevelConfig(*config, userData->Level);
        configNextLv = StaffLevels::FindLevelConfig(*config, userData->Level + 1);
    }
}

std::int64_t StaffDataGroup::GetLevelUpNeedCoins() const {
    // The step from level 2 to 3 is paid by row 2.
    return configLv->levelupconsumecoins();
}

DefaultConditioin StaffDataGroup::GetLevelUpCondition() const {
    return {ConditionTypeEnum::needVIP, std::to_string(configLv->levelupneedmembers())};
}

} // namespace cafe

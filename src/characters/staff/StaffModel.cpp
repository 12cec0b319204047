/*
 * Holds the rules by which the staff pass from shift to rest and from level to level, worked out
 * on the entries in the save. The state isn't stored but read from the times that are left. A
 * shift is started together with the length of the rest that it earns, and once it is over that
 * number is turned into the running rest. The controller calls these steps on its ticks, and
 * level-ups reach the model through it too.
 */
#include "characters/staff/StaffModel.h"

#include "characters/staff/StaffController.h"
#include "characters/staff/StaffDataGroup.h"
#include "config/tables/StaffCfgs.h"
#include "core/LLog.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

using Shifts = UserDataDurationExtendMethods;
using Waits = UserDataCDExtendMethod;

// Null while the game isn't ready.
const StaffCfg_StaffLV* RepairmanLevel() {
    // Looked up anew at each call, so a higher level counts at once.
    return GameDataManager::IsInit() ? StaffDataGroup(GoodsID::ID_STAFF_REPAIRMAN).configLv : nullptr;
}

// The common end of a rest and of the wait after a level-up. Only a missing entry makes it false:
// a wait that is already over is logged, then cleared all the same, and counts as done.
bool EndWait(std::string_view staffID, IUserDataCD* wait, std::string_view ifUnknown, std::string_view ifOver) {
    if (wait == nullptr) {
        StaffController::LogStaffError(staffID, ifUnknown);
        return false;
    }
    if (Waits::GetCDTimeRemain(wait) < 1) {
        StaffController::LogStaffError(staffID, ifOver);
    }
    Waits::SetClearnCD(wait);
    return true;
}

} // namespace

// ---- who there is

const StaffCfg* StaffModel::FindStaffConfig(std::string_view staffID) {
    return GameDataManager::StaffCfgs().FindConfig(staffID);
}

StaffUserDataArgs* StaffModel::FindStaffUserData(std::string_view staffID) {
    return GameDataManager::Record<StaffUserData>().Find(staffID);
}

bool StaffModel::GetIfPurchased(std::string_view staffID) {
    const StaffUserDataArgs* const staff = FindStaffUserData(staffID);
    return staff != nullptr && staff->IsPurchased;
}

std::vector<StaffUserDataArgs*> StaffModel::GetAllPurchasedStaffUserData() {
    // The pointers lead to the entries in the record, not to copies, so a change made through them
    // is a change to the save's data.
    std::vector<StaffUserDataArgs*> hired;
    for (auto& [id, staff] : GameDataManager::Record<StaffUserData>().staffDatas) {
        if (staff.IsPurchased) {
            hired.push_back(&staff);
        }
    }
    return hired;
}

void StaffModel::SaveData() {
    GameDataManager::Record<StaffUserData>().SaveData();
}

// ---- shift and rest

StaffSkillStateEnum StaffModel::GetStaffSkillState(std::string_view staffID) {
    // The shift is asked first, so it wins if both times should be running.
    if (GetStaffSkillRemainTime(staffID) > 0) {
        return StaffSkillStateEnum::Using;
    }
    return GetStaffSkillCD(staffID) >= 1 ? StaffSkillStateEnum::InCD : StaffSkillStateEnum::Nil;
}

std::int64_t StaffModel::GetStaffSkillRemainTime(std::string_view staffID) {
    StaffUserDataArgs* const staff = FindStaffUserData(staffID);
    return staff != nullptr ? Shifts::GetDuration(staff->Skill) : 0;
}

std::int64_t StaffModel::GetStaffSkillCD(std::string_view staffID) {
    StaffUserDataArgs* const staff = FindStaffUserData(staffID);
    return staff != nullptr ? Waits::GetCDTimeRemain(&staff->Skill) : 0;
}

bool StaffModel::SetStaffSkillUse(std::string_view staffID) {
    StaffUserDataArgs* const staff = FindStaffUserData(staffID);
    // A `benefitEndCD` above 0 is a rest still owed. Between the end of a shift and the next tick
    // the state already reads Nil; without this test a new shift could begin there and the rest
    // would be lost.
    if (staff == nullptr || staff->Skill.benefitEndCD > 0 || GetStaffSkillState(staffID) != StaffSkillStateEnum::Nil) {
        return false;
    }
    const StaffCfg_StaffLV* const level = StaffDataGroup(staffID).configLv;
    if (level == nullptr) {
        return false;
    }
    staff->Skill.benefitEndCD = level->skillcd(); // first, so that it is saved with the shift
    Shifts::SetDuration(staff->Skill, level->skillduration());
    return true;
}

void StaffModel::TrySetStaffSkillIntoCD(StaffUserDataArgs& entry) {
    StaffSkill& skill = entry.Skill;
    // Goes on only if a rest is owed and neither a shift nor a rest is running.
    if (skill.benefitEndCD <= 0 || Shifts::GetDuration(skill) > 0 || Waits::GetCDTimeRemain(&skill) > 0) {
        return;
    }
    // Takes the owed rest and sets the field to 0 in one step. With 600 owed he rests for 600, and
    // the next tick stops at the first test above. When the rest is over, the 0 lets a new shift
    // begin.
    Waits::SetIntoCD(&skill, std::exchange(skill.benefitEndCD, 0));
    Shifts::SetDuration(skill, 0);
}

bool StaffModel::SetStaffClearSkillCD(std::string_view staffID) {
    StaffUserDataArgs* const staff = FindStaffUserData(staffID);
    return EndWait(staffID, staff != nullptr ? &staff->Skill : nullptr, "尝试对未购买员工清除 技能冷却 ",
                   "尝试对为处于冷却时间的员工清除 技能冷却 ");
}

// ---- levels

bool StaffModel::SetStaffLevelUp(std::string_view staffID) {
    // Taken before the level changes, so `configNextLv` is the row of the level that he is about
    // to reach.
    const StaffDataGroup data(staffID);
    std::int64_t now = 0;
    // A table without rows is refused here too, since its highest level is 0.
    if (data.config == nullptr || data.userData->Level >= StaffLevels::MaxLevel(*data.config) ||
        !GameDataManager::GetServerTimeStamp(now)) {
        return false;
    }
    StaffUserDataArgs& staff = *data.userData;
    staff.IsPurchased = true;
    ++staff.Level;
    // Only the first step sets this; later ones keep the time of the hiring.
    if (staff.FirstGainTimeStamp == 0) {
        staff.FirstGainTimeStamp = now;
    }
    // The top was refused above, so a null here means a gap in the table. With rows 0, 1 and 3 the
    // step from 1 to 2 finds no row, and no wait follows it.
    if (data.configNextLv == nullptr) {
        Waits::SetClearnCD(&staff.LevelUp);
    } else if (!Waits::SetIntoCD(&staff.LevelUp, data.configNextLv->levelupcd())) {
        // The level stays raised although the wait couldn't be set, and is saved here.
        LLog::e("", "设置员工升级CD失败");
        SaveData();
    }
    return true;
}

bool StaffModel::SetStaffClearLevelUpCD(std::string_view staffID) {
    StaffUserDataArgs* const staff = FindStaffUserData(staffID);
    return EndWait(staffID, staff != nullptr ? &staff->LevelUp : nullptr, "尝试对未购买员工清除 升级冷却 ",
                   "尝试对为处于冷却时间的员工清除 升级冷却  ");
}

// ---- the repairman's points

std::int64_t StaffModel::GerRepareManRecoverCycle() {
    // The repairman's row is read in its own way: `skillcd` is given out as the cycle of his
    // points, and `skillduration` below as their maximum.
    const StaffCfg_StaffLV* const level = RepairmanLevel();
    return level != nullptr ? level->skillcd() : 0;
}

std::int64_t StaffModel::GerRepareManRecoverMax() {
    const StaffCfg_StaffLV* const level = RepairmanLevel();
    return level != nullptr ? level->skillduration() : 0;
}

void StaffModel::SetAddepareManCount(float value) {
    // The order of the tests matters: the record is asked for only when the game is ready, and
    // saved only if the points were really changed.
    if (GameDataManager::IsInit() && UserDataRecoverPointByTimeExtendMethods::AddCurrentValue(
                                         GameDataManager::Record<StaffUserData>().xiuligong, value)) {
        SaveData();
    }
}

} // namespace cafe

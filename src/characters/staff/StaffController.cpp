/*
 * Drives the hired staff on each tick and sorts them into countdown lists by what they are waiting
 * for. A tick first tries to begin a shift, then turns one that is over into a rest, and only then
 * reads what is left, so the lists match the state after the change. Level-ups are left to the
 * model and announced once it has agreed.
 */
#include "characters/staff/StaffController.h"

#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

std::int64_t ShiftLeft(StaffUserDataArgs* staff) {
    return UserDataDurationExtendMethods::GetDuration(staff->Skill);
}
std::int64_t RestLeft(StaffUserDataArgs* staff) {
    return UserDataCDExtendMethod::GetCDTimeRemain(&staff->Skill);
}
std::int64_t LevelWaitLeft(StaffUserDataArgs* staff) {
    return UserDataCDExtendMethod::GetCDTimeRemain(&staff->LevelUp);
}

} // namespace

StaffController::StaffController() {
    using Entry = StaffUserDataArgs*;
    // The lists differ only in how they read the time left and the whole length. The test on
    // `left` holds at 0 and no longer at 1, the same limit that the model uses for a rest.
    const auto init = [](Countdowns& countdowns, std::int64_t (*left)(Entry), std::int64_t (*length)(Entry)) {
        countdowns.Init([](Entry staff) { return staff->ID; }, left, length,
                        [left](Entry staff) { return left(staff) < 1; }, &StaffModel::SaveData);
    };
    init(allStaffSkillDuration, &ShiftLeft,
         [](Entry staff) { return static_cast<std::int64_t>(staff->Skill.GetMaxBenefitTimeLimit()); });
    init(allStaffSkillCD, &RestLeft, [](Entry staff) { return staff->Skill.cdRecoverCycle; });
    init(allStaffLevelUpCD, &LevelWaitLeft, [](Entry staff) { return staff->LevelUp.LevelUpCDCycle; });
}

void StaffController::UpdateAllStaffState() {
    // The time itself isn't used here, only whether there is one.
    if (std::int64_t now = 0; !GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    for (auto& [id, staff] : GameDataManager::Record<StaffUserData>().staffDatas) {
        if (!staff.IsPurchased) {
            continue;
        }
        if (autoUseStaffSkill) {
            // The model refuses this during a shift, a rest, or while a rest is owed, so it can be
            // asked on each tick.
            StaffModel::SetStaffSkillUse(id);
        }
        // Has to come before the choice of list: a shift that has just run out becomes a rest here
        // and is counted as one in the same tick.
        StaffModel::TrySetStaffSkillIntoCD(staff);
        (ShiftLeft(&staff) > 0 ? allStaffSkillDuration : allStaffSkillCD).Add(&staff);
        if (LevelWaitLeft(&staff) > 0) {
            allStaffLevelUpCD.Add(&staff);
        }
    }
    allStaffSkillCD.UpdateTimesState();
    allStaffSkillDuration.UpdateTimesState();
    allStaffLevelUpCD.UpdateTimesState();
}

bool StaffController::SetStaffLevelUp(const std::string& staffID) {
    if (!StaffModel::SetStaffLevelUp(staffID)) {
        return false;
    }
    // Called after the model has changed, so listeners find the new level. The hall observer uses
    // it to bring in a new hire.
    onStaffLevelUp(staffID);
    MEventCentre::Broadcast(MEventType::OnStaffLevelUp, OnStaffLevelUpArgs{staffID});
    return true;
}

void StaffController::LogStaffError(std::string_view staffID, std::string_view info) {
    LLog::e("员工", Format("{} {}", staffID, info));
}

} // namespace cafe

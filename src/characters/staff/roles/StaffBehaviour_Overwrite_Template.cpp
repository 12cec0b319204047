/*
 * Drives the staff with two routines side by side: ICheckState turns the state from StaffModel
 * into work or rest, and ILoop awaits one IDoOnPerLoop after another. They meet in skillState_, so
 * a long step has to ask StaffUsingSkill itself to notice the end of a shift.
 */
#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"

#include "characters/staff/StaffModel.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/LLog.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

constexpr float kStaffBeat = 0.5F;

}

using engine::Routine;

void StaffBehaviour_Overwrite_Template::Born(StaffNode& staff) {
    // Staff() dereferences this pointer, so it is set before anything else. The state is checked
    // before OnBorn, which means that DoSkillTurnOn may run before it.
    staffNode_ = &staff;
    CheckSkillState();
    OnBorn();
    staff.Run(ILoop());
    staff.Run(ICheckState());
}

// ---- on shift, or not

Routine StaffBehaviour_Overwrite_Template::ICheckState() {
    while (true) {
        co_await engine::Seconds(kStaffBeat);
        CheckSkillState();
    }
}

void StaffBehaviour_Overwrite_Template::CheckSkillState() {
    if (StaffModel::FindStaffUserData(ID()) == nullptr) {
        LLog::e("员工", Format("员工已经生成，但是无法获取本地数据 ID={}", ID()));
        return;
    }
    const StaffSkillStateEnum state = StaffModel::GetStaffSkillState(ID());
    if (state == StaffSkillStateEnum::Using) {
        // Other states than these two change nothing. A rest that is held back is tried again at
        // the next check, half a second later.
        TurnSkill(true);
    } else if (state == StaffSkillStateEnum::InCD && !IsWorkingKeep()) {
        TurnSkill(false);
    }
}

void StaffBehaviour_Overwrite_Template::TurnSkill(bool turnOn) {
    const WorkState state = turnOn ? WorkState::Work : WorkState::Rest;
    // The hooks run only when the state changes, not at every check.
    if (std::exchange(skillState_, state) == state) {
        return;
    }
    if (turnOn) {
        DoSkillTurnOn();
    } else {
        DoSkillTurnOff();
    }
}

// ---- his work

Routine StaffBehaviour_Overwrite_Template::ILoop() {
    // Looked at only between steps. Once the model is gone the loop ends for good, while
    // ICheckState goes on.
    while (Staff().RoleInstance() != nullptr) {
        co_await engine::Seconds(kStaffBeat);
        co_await IDoOnPerLoop();
    }
    LLog::w(ID(), Format("无法执行逻辑：_staffNode:{} ,_staffNode._RoleModelTrans:null", Staff().GetNode().Name()));
}

Routine StaffBehaviour_Overwrite_Template::IYieldWork(std::string_view playOnWork) {
    // Nil to Work makes him walk in, a second call in the same shift returns at once, and Work to
    // Rest makes him leave. The state is stored before the walk, so a change on the way is caught
    // by the next call.
    if (std::exchange(yieldWorkEnterAnimState_, skillState_) == skillState_) {
        co_return;
    }
    LLog::i("", Format("==员工结束 workState{}", StaffUsingSkill() ? "Work" : "Rest"));
    if (StaffUsingSkill()) {
        co_await ISetStaffPlayWorkOn(playOnWork);
    } else {
        co_await ISetStaffPlayWorkOff();
    }
}

// The view is read only after the walk, so the caller's text must live that long, as a literal
// does.
Routine StaffBehaviour_Overwrite_Template::ISetStaffPlayWorkOn(std::string_view playOnWork) {
    const std::string greeting = ExtendMethods::GetRandElement(GameDataManager::GameSetting().staffworkon_languageid());
    co_await Staff().IWaitForMoveToWorkPos(greeting);
    Staff().PlayAnim(playOnWork);
}

Routine StaffBehaviour_Overwrite_Template::ISetStaffPlayWorkOff() {
    const std::string parting = ExtendMethods::GetRandElement(GameDataManager::GameSetting().staffworkoff_languageid());
    Staff().PlayAnim("Idle");
    co_await Staff().IWaitForMoveToOutside(parting);
}

} // namespace cafe

/*
 * Gives the repairman steps that only wait a frame, on shift or not.
 */
#include "characters/staff/roles/StaffBehaviour_Overwrite_XiuLiGong.h"

#include "core/ReflectTools.h"

namespace cafe {

INHERIT(IStaffBehaviour, StaffBehaviour_Overwrite_XiuLiGong);

engine::Routine StaffBehaviour_Overwrite_XiuLiGong::IDoOnPerLoop() {
    co_await engine::NextFrame{};
}

} // namespace cafe

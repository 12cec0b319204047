/*
 * Ties the salesperson to IStaffBehaviour; his steps are in the header.
 */
#include "characters/staff/roles/StaffBehaviour_Overwrite_XiaoShouYuan.h"

#include "core/ReflectTools.h"

namespace cafe {

INHERIT(IStaffBehaviour, StaffBehaviour_Overwrite_XiaoShouYuan);

} // namespace cafe

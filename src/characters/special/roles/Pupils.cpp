/*
 * Starts the pupils' one walk; nothing here ends the visit, so they stay until their patience runs
 * out or they are sent away.
 */
#include "characters/special/roles/Pupils.h"

#include "characters/special/SpecialCustomerNode.h"
#include "core/ReflectTools.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_XiaoXueSheng_Nan);
INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_XiaoXueSheng_Nv);

void Pupil::OnBorn() {
    Run(SpCustomer().IWaitForMoveWanderPosByScope());
}

} // namespace cafe

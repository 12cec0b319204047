#include "characters/special/roles/Pupils.h"

#include "characters/special/SpecialCustomerNode.h"

namespace cafe {

void Pupil::OnBorn() {
    Run(SpCustomer().IWaitForMoveWanderPosByScope());
}

} // namespace cafe

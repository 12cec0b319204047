#include "config/tables/CustomerCfgs.h"

#include "config/tables/SpecialCustomerCfgs.h"

namespace cafe {

void CustomerCfgs::DoAfterConfigLoaded() {
    simpleCount_ = DesList().size();
    SpecialCustomerCfgs special;
    special.Init();
    Join(special.DesList());
}

} // namespace cafe

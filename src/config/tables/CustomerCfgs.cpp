/*
 * Puts two customer tables into one list and answers questions about a customer by id.
 */
#include "config/tables/CustomerCfgs.h"

#include "config/tables/SpecialCustomerCfgs.h"
#include "core/LLog.h"

namespace cafe {

void CustomerCfgs::DoAfterConfigLoaded() {
    // Counted before Join: afterwards the special rows would be in it and SpecialCustomers would
    // be empty.
    simpleCount_ = DesList().size();
    SpecialCustomerCfgs special;
    special.Init();
    Join(special.DesList());
}

// Goes by the description, not by the place in the list as isSpecialCustomer does.
bool CustomerCfgs::IsSpecialCustomer(std::string_view id) const {
    const CustomerCfg* const customer = FindConfig(id);
    return customer != nullptr && !customer->detaileddes().empty();
}

bool CustomerCfgs::IsNullTag(std::string_view id) const {
    const CustomerCfg* const customer = FindConfig(id);
    // Just the first tag entry counts; an unknown id ends in the log too.
    if (customer != nullptr && !customer->tags().empty() && !customer->tags(0).tagids().empty()) {
        return false;
    }
    LLog::e("CusTags", engine::Format("无法设置文本 ID={} ", id));
    return true;
}

} // namespace cafe

/*
 * Keeps two lists of customers, locked and unlocked, and moves them from the first to the second
 * as their conditions are met. Every query checks the locked ones first, so its answer is up to
 * date.
 */
#include "characters/customers/CustomConfigFilter.h"

#include "characters/customers/CustomerUserData.h"
#include "config/tables/CustomerCfgs.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"

namespace cafe {

CustomConfigFilter::CustomConfigFilter(std::span<const CustomerCfg> customers) {
    for (const CustomerCfg& customer : customers) {
        // Only the address is kept, so the customers must outlive this filter and stay where they
        // are.
        m_Locked.push_back(&customer);
    }
}

// What is found out here is saved with the next change of the record.
void CustomConfigFilter::CheckUnlock() {
    auto& records = GameDataManager::Record<CustomerUserData>();
    std::erase_if(m_Locked, [&](const CustomerCfg* customer) {
        CustomerUserDataArgs* const record = records.GetOrNewCustomer(customer->id());
        if (record == nullptr) {
            // Without a record he stays locked and is asked about again next time.
            return false;
        }
        // The saved flag comes first: once let in, he stays in, even if the condition no longer
        // holds.
        record->IsUnlock = record->IsUnlock || ConditionHelper::IsMeetCondition(customer->come());
        if (record->IsUnlock) {
            m_Unlocked.push_back(customer);
        }
        return record->IsUnlock;
    });
}

const std::vector<const CustomerCfg*>& CustomConfigFilter::GetUnlock() {
    CheckUnlock();
    return m_Unlocked;
}

std::vector<const CustomerCfg*>
CustomConfigFilter::GetSpCusRandList(const std::function<int(std::string_view id)>& comeTimes) {
    std::vector<const CustomerCfg*> mayCome;
    for (const CustomerCfg* const customer : GetUnlock()) {
        // With a limit of 2 he may come after 0 or 1 visits, not after 2.
        if (comeTimes(customer->id()) < customer->dailycometimeslimit()) {
            mayCome.push_back(customer);
        }
    }
    return mayCome;
}

} // namespace cafe

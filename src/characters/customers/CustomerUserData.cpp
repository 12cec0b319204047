/*
 * Keeps a saved entry per guest id: whether he has come, and when for the first time. Entries are
 * made when first asked for, and just for ids that the customer table knows.
 */
#include "characters/customers/CustomerUserData.h"

#include "config/tables/CustomerCfgs.h"
#include "core/KeyValueTools.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(CustomerUserData);

bool CustomerUserDataArgs::SetCome() {
    std::int64_t now = 0;
    // Without a server time nothing is changed, so a later visit can still be recorded as the
    // first, with a proper time.
    if (IsCome || !GameDataManager::GetServerTimeStamp(now)) {
        return false;
    }
    IsCome = true;
    FirstGainTimeStamp = now;
    return true;
}

CustomerUserDataArgs* CustomerUserData::GetOrNewCustomer(std::string_view id) {
    if (GameDataManager::CustomerCfgs().FindConfig(id) == nullptr) {
        return nullptr;
    }
    const auto found = _Customers.find(id);
    if (found != _Customers.end()) {
        return &found->second;
    }
    // Older games kept each of them among the preferences.
    CustomerUserDataArgs customer = KeyValueTools::GetString<CustomerUserDataArgs>(id).value_or(CustomerUserDataArgs());
    customer.ID = id;
    // A std::map doesn't move its entries, so the returned pointer outlives later insertions.
    return &_Customers.emplace(id, std::move(customer)).first->second;
}

void CustomerUserData::FitToTables(TableFit& fit) {
    fit.SetAsideUnknown(&CustomerUserData::_Customers, GameDataManager::CustomerCfgs());
}

// Building a group for a known guest who has no entry yet adds one to the record. For an unknown
// id both pointers are null.
CusDataGroup::CusDataGroup(std::string_view id)
    : readID(id), config(GameDataManager::CustomerCfgs().FindConfig(id)),
      userData(GameDataManager::Record<CustomerUserData>().GetOrNewCustomer(id)) {}

} // namespace cafe

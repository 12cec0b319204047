#pragma once

#include "startup/saves/BaseUserData.h"

#include <map>

class CustomerCfg;

namespace cafe {

struct CustomerUserDataArgs {
    std::string ID;
    bool IsUnlock = false; // may come from now on, whatever changes
    bool IsCome = false;
    std::int64_t FirstGainTimeStamp = 0; // of his first visit, in unix seconds

    // False when he was here before, or while nobody knows the time.
    bool SetCome();

    RECORD(CustomerUserDataArgs, ID, IsUnlock, IsCome, FirstGainTimeStamp)
};

// Who may come into the café, and who has been here.
struct CustomerUserData final : BaseUserData<CustomerUserData> {
    // Null when no table knows him.
    CustomerUserDataArgs* GetOrNewCustomer(std::string_view id);

    void FitToTables(TableFit& fit) override;

    std::map<std::string, CustomerUserDataArgs, std::less<>> Customers;

    RECORD(CustomerUserData, Customers)
};

// A guest's record and what the player has seen of him.
struct CusDataGroup {
    explicit CusDataGroup(std::string_view id);
    bool IsEnable() const { return config != nullptr; }

    std::string readID;
    const CustomerCfg* config;
    const CustomerUserDataArgs* userData;
};

} // namespace cafe

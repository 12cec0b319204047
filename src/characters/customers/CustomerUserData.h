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
    bool IsNew = false;                  // since then he wasn't introduced yet

    // False when he was here before, or while nobody knows the time.
    bool SetCome();

    RECORD(CustomerUserDataArgs, ID, IsUnlock, IsCome, FirstGainTimeStamp, IsNew)
};

// Who may come into the café, and who has been here.
struct CustomerUserData final : BaseUserData<CustomerUserData> {
    // Null when no table knows him.
    CustomerUserDataArgs* GetOrNewCustomer(std::string_view id);

    void FitToTables(TableFit& fit) override;

    std::map<std::string, CustomerUserDataArgs, std::less<>> _Customers;

    static constexpr std::pair<std::string_view, std::string_view> kOldNames[] = {{"_Customers", "Customers"}};
    RECORD(CustomerUserData, _Customers)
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

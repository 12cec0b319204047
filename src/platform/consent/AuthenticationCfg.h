#pragma once

#include "core/Singleton.h"

namespace cafe {

// Credentials for the identity service that the makers hand out over the network, so that they can change them without
// a new version. Asked for once a run, until somebody has been identified on this device.
class AuthenticationCfg final : public Singleton<AuthenticationCfg> {
public:
    static constexpr bool kOutlivesGame = true;

    struct DataItem {
        std::string name, appID, secretKey, bizId;
        RECORD(DataItem, name, appID, secretKey, bizId)
    };
    struct RootName {
        std::vector<DataItem> data;
        const DataItem* GetByName(std::string_view name) const;
        RECORD(RootName, data)
    };

    // After the player has agreed.
    static void Request();
    static void Apply(const std::string& text);

private:
    void Ask();

    bool isAsked_ = false;
};

} // namespace cafe

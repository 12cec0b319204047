#pragma once

#include "platform/Settings.h"

namespace cafe {

// Where a copy of each player's game is kept, and who hands out the keys to that place. Settings "CloudSave".
struct CloudSetting {
    std::string folder;                  // on this device or a shared disk; empty: what the phone's port offers
    std::string account;                 // who plays here, and needs no service to log in
    std::string keyHost;                 // without one no key is asked for
    std::string timeHost, timeHostPlain; // the makers' time service; "http://" will do for the second
    std::string timestampHost;           // somebody else's
    std::string bucket;                  // of the storage
    std::string credentialPrefix;        // what the key's host knows the game by: 7 letters and ":"

    static CloudSetting Read() { return Settings::Read<CloudSetting>("CloudSave").value_or(CloudSetting()); }

    RECORD(CloudSetting, folder, account, keyHost, timeHost, timeHostPlain, timestampHost, bucket, credentialPrefix)
};

} // namespace cafe

#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

// Names of the archives that this game was ever kept in.
struct ArchiveKeyUserData final : BaseUserData<ArchiveKeyUserData> {
    // Each name once.
    void SetKey(const std::string& key);

    std::vector<std::string> archiveKey;

    RECORD(ArchiveKeyUserData, archiveKey)
};

} // namespace cafe

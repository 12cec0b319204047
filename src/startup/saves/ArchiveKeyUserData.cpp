/*
 * Remembers archive names in the order they came, and saves only when a name is new.
 */
#include "startup/saves/ArchiveKeyUserData.h"

#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(ArchiveKeyUserData);

void ArchiveKeyUserData::SetKey(const std::string& key) {
    if (std::ranges::find(archiveKey, key) == archiveKey.end()) {
        archiveKey.push_back(key);
        SaveData();
    }
}

} // namespace cafe

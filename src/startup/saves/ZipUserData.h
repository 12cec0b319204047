#pragma once

#include "core/Common.h"

#include <filesystem>

namespace cafe {

// The player's records on their way to another device and back: one archive, carried by the cloud service. Only records
// travel; what else lies in the folder belongs to this device.
class ZipUserData {
public:
    static constexpr std::uintmax_t kLargestArchive = 1000 * 1024;
    static constexpr const char* getCloudDataSaveFileName = "get_clouddata.zip";

    static std::filesystem::path putCloudDataPath(); // the archive to send
    static std::filesystem::path getCloudDataPath(); // the folder for the one that is fetched

    // Packs the records as they are now; true when the archive can be sent: small enough and readable.
    static void ZipCloudData(Callback<bool> onZipCallBack);
    static bool ZipAtOnce(); // for the game's end
    // Puts the records of the fetched archive in place of those here, which are kept in "backOld"; true when that is
    // done, and the game has to begin anew. Else nothing has changed: one record that can't be read is enough.
    static void UnZipCloudData(Callback<bool> onUnZipCallBack);
    // One record of the fetched archive, as JSON, while the game here stays as it is. Empty when there is none, or when
    // the archive couldn't take that game's place.
    static std::string FetchedRecord(std::string_view name);
    // The same of any archive, whatever else is in it. From any thread.
    static std::string RecordIn(const std::filesystem::path& archive, std::string_view name);
};

} // namespace cafe

#pragma once

#include "core/Common.h"

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace cafe {

// Zip archives, as files in memory or as whole folders.
class ZipHelper {
public:
    using Files = std::map<std::string, std::string>; // by their names in the archive

    // ---- files

    // Replaces the archive when the new one is complete.
    static bool Zip(const Files& files, const std::filesystem::path& zipFile);
    // Those of the archive's files whose names are wanted. Whatever else it holds is never looked at, so that nothing
    // in it can choose where it goes. None when anything wanted is damaged.
    static std::optional<Files> UnZip(const std::filesystem::path& zipFile, bool (*isWanted)(std::string_view name));

    // ---- folders, on a worker; the answer comes on the main thread
    // With everything below it. Without a path the archive lies beside the folder, under its name.
    static void AsyncZip(const std::string& dirPath, const std::string& zipFilePath, Callback<bool> callBack);
    // Answers with a reason when it failed. With a filter only entries whose names contain it are taken, up to the
    // first whose last part doesn't. Nothing is written of an archive with an entry that leads out of the folder.
    static void AsyncUnZip(const std::string& zipPath, const std::string& targetDir,
                           Callback<bool, const std::string&> callBack, const std::string& filterFileName = "");
    // The same on this thread; the answer comes before it returns.
    static void UnZip(const std::string& zipPath, const std::string& targetDir,
                      const Callback<bool, const std::string&>& callBack);
};

} // namespace cafe

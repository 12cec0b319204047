#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace cafe {

// A few texts with their names in one zip archive, without folders.
class ZipHelper {
public:
    using Files = std::map<std::string, std::string>;

    // Replaces the archive when the new one is complete.
    static bool Zip(const Files& files, const std::filesystem::path& zipFile);
    // Those of the wanted files that the archive holds. Whatever else it holds is never looked at, so that nothing in
    // it can choose where it goes. None when anything wanted is damaged.
    static std::optional<Files> UnZip(const std::filesystem::path& zipFile, std::span<const std::string_view> wanted);
};

} // namespace cafe

/*
 * Makes a folder of a unique name in the system's temporary directory and removes it, with its
 * contents, when the object goes.
 */
#pragma once

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <system_error>

// A new folder, whatever other programs may have left behind; it goes with everything in it.
class TemporaryFolder {
public:
    explicit TemporaryFolder(const std::string& name) {
        std::string path = (std::filesystem::temp_directory_path() / (name + "-XXXXXX")).string();
        // mkdtemp writes the real name over the six X in place, so it needs a writable string, and
        // path is only final after it.
        if (mkdtemp(path.data()) == nullptr) {
            throw std::system_error(errno, std::generic_category(), path);
        }
        path_ = path;
    }
    ~TemporaryFolder() {
        // A destructor mustn't throw, so a failed removal goes unreported.
        std::error_code ignored;
        std::filesystem::remove_all(path_, ignored);
    }
    // A copy would remove the folder while the other still uses it.
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::filesystem::path& Path() const { return path_; }
    std::filesystem::path operator/(const char* name) const { return path_ / name; }

private:
    std::filesystem::path path_;
};

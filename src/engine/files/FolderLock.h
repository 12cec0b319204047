#pragma once

#include <filesystem>

namespace engine {

// Claims a folder for one program. The system holds the lock, not a file, so it ends with the program however that
// ends.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    // Somebody else has the folder. Where the file system has no locks, nobody ever has.
    bool IsRefused() const { return isRefused_; }
    // False once the folder has been removed, even if there is another of its name.
    bool IsOn(const std::filesystem::path& folder) const;

private:
    int folder_;
    bool isRefused_ = false;
};

} // namespace engine

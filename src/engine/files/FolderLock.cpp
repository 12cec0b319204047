/*
 * Opens the folder and puts an exclusive flock on that descriptor, then compares device and inode
 * to tell whether a path still leads there.
 */
#include "engine/files/FolderLock.h"

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

FolderLock::FolderLock(const std::filesystem::path& folder)
    : folder_(::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    // Refused means EWOULDBLOCK alone; a folder that can't be opened leaves the flag false.
    isRefused_ = folder_ >= 0 && ::flock(folder_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    if (folder_ >= 0) {
        ::close(folder_);
    }
}

bool FolderLock::IsOn(const std::filesystem::path& folder) const {
    struct stat there {
    }, locked{};
    return ::stat(folder.c_str(), &there) == 0 &&
           (folder_ < 0 ||
            (::fstat(folder_, &locked) == 0 && there.st_dev == locked.st_dev && there.st_ino == locked.st_ino));
}

} // namespace engine

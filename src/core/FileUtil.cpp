/*
 * Reads, writes, copies and deletes whole files and folders. Single reads, writes and deletions
 * catch their errors and log them, while copying and emptying folders lets exceptions through,
 * except in CopyDir, which logs them. The folder walks call themselves for subfolders and work on
 * a list made beforehand.
 */
#include "core/FileUtil.h"

#include "core/LLog.h"
#include "engine/Engine.h"
#include "engine/files/Files.h"

#include <cstdlib>
#include <pwd.h>
#include <unistd.h>
#include <vector>

namespace cafe {
namespace fs = std::filesystem;
namespace {

// Listed first, so that changes don't disturb the walk.
std::vector<fs::directory_entry> Entries(const fs::path& folder) {
    // A missing folder counts as empty, so emptying one does nothing.
    if (!fs::is_directory(folder)) {
        return {};
    }
    return {fs::directory_iterator(folder), fs::directory_iterator()};
}

} // namespace

fs::path FileUtil::Persistent(const std::string& FileName) {
    return engine::Engine::Get().Options().saves / FileName;
}

fs::path FileUtil::Home() {
    // An empty HOME counts as unset. The user database comes next, and the current folder if the
    // user has no entry there.
    if (const char* const home = std::getenv("HOME"); home != nullptr && *home != '\0') {
        return home;
    }
    const passwd* const user = getpwuid(getuid());
    return user != nullptr ? fs::path(user->pw_dir) : fs::current_path();
}

std::string FileUtil::ReadFileByPath(const Path& FilePath) {
    std::error_code error;
    if (!fs::exists(FilePath, error)) {
        // A missing file is no error and isn't logged; callers can't tell it from an empty one.
        return "";
    }
    const auto text = engine::ReadFile(FilePath);
    if (!text) {
        Log::w(FilePath.string() + " can't be read");
    }
    return text.value_or("");
}

bool FileUtil::WriteFileByPath(const Path& FilePath, std::string_view Text) {
    std::error_code error; // shows again when the file is written
    fs::create_directories(FilePath.parent_path(), error);
    // The answer is the reason for a failure; an empty one means success.
    const std::string reason = engine::WriteFile(FilePath, Text);
    if (!reason.empty()) {
        Log::w(FilePath.string() + ": " + reason);
    }
    return reason.empty();
}

void FileUtil::DeleteFileByPath(const Path& path) {
    std::error_code error;
    // Removing what doesn't exist sets no error, so that stays quiet.
    fs::remove(path, error);
    if (error) {
        Log::w(path.string() + ": " + error.message());
    }
}

void FileUtil::CopyFile(const Path& source, const Path& dest, bool overwrite) {
    if (dest.has_parent_path()) {
        fs::create_directories(dest.parent_path());
    }
    // Without `overwrite` an existing target makes this throw.
    fs::copy_file(source, dest, overwrite ? fs::copy_options::overwrite_existing : fs::copy_options::none);
}

void FileUtil::CopyFolder(const Path& source, const Path& dest, bool CopyChildFolder) {
    // Listed before the target is made, so a new target inside the source isn't copied into
    // itself.
    const auto entries = Entries(source);
    if (fs::exists(source)) {
        fs::create_directories(dest);
    }
    for (const fs::directory_entry& entry : entries) {
        const Path target = dest / entry.path().filename();
        if (!entry.is_directory()) {
            CopyFile(entry.path(), target, true);
        } else if (CopyChildFolder) {
            CopyFolder(entry.path(), target, true);
        }
    }
}

void FileUtil::CopyDir(const Path& srcPath, const Path& aimPath) {
    try {
        CopyFolder(srcPath, aimPath, true);
    } catch (const std::exception& e) {
        // What was copied before the failure stays.
        Log::w(std::string("无法复制! ") + e.what());
    }
}

void FileUtil::DeleteDirectory(const Path& folder, bool isDeleteRoot) {
    if (isDeleteRoot) {
        fs::remove_all(folder);
    } else {
        DeleteDirAllFiles(folder, true);
    }
}

void FileUtil::DeleteDirAllFiles(const Path& folder, bool isDeleteChildDirectory) {
    for (const fs::directory_entry& entry : Entries(folder)) {
        // A link is removed as such. It must be asked about first, because is_directory follows
        // links and the linked folder would be emptied.
        if (entry.is_symlink() || !entry.is_directory()) {
            fs::remove(entry.path());
        } else if (isDeleteChildDirectory && !(folder.filename() == "Android" && entry.path().filename() == "res")) {
            DeleteDirAllFiles(entry.path(), true);
            // Emptying a folder that holds "Android/res" leaves "res", so "Android" isn't empty
            // and stays too.
            if (fs::is_empty(entry.path())) { // not where something had to stay
                fs::remove(entry.path());
            }
        }
    }
}

} // namespace cafe

#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace cafe {

// Whole files and folders. Names without a path belong to the folder of the saves. Reading and writing answer with a
// neutral value when they fail, and say why in the log; copying and emptying folders throws.
class FileUtil {
public:
    using Path = std::filesystem::path;

    // Empty when there is no such file.
    static std::string ReadFile(const std::string& FileName) { return ReadFileByPath(Persistent(FileName)); }
    static std::string ReadFileByPath(const Path& FilePath);
    // The old file stays until the new one is complete. Folders on the way are made.
    static bool WriteFile(const std::string& FileName, std::string_view Text) {
        return WriteFileByPath(Persistent(FileName), Text);
    }
    static bool WriteFileByPath(const Path& FilePath, std::string_view Text);
    static void DeleteFile(const std::string& FileName) { DeleteFileByPath(Persistent(FileName)); }
    static void DeleteFileByPath(const Path& path);

    // In the folder where the program was started.
    static std::string ReadFileInProject(const std::string& fileName) { return ReadFileByPath(Project(fileName)); }
    static bool WriteFileInProject(const std::string& fileName, std::string_view Text) {
        return WriteFileByPath(Project(fileName), Text);
    }

    static void CopyFile(const Path& source, const Path& dest, bool overwrite);
    static void CopyFolder(const Path& source, const Path& dest, bool CopyChildFolder);
    // With everything below it. What can't be copied ends it, with a line in the log.
    static void CopyDir(const Path& srcPath, const Path& aimPath);
    // The folder itself stays unless `isDeleteRoot`.
    static void DeleteDirectory(const Path& folder, bool isDeleteRoot);
    // The files in it, and with `isDeleteChildDirectory` also its folders; Android's own "res" stays.
    static void DeleteDirAllFiles(const Path& folder, bool isDeleteChildDirectory);

    static Path Persistent(const std::string& FileName);
    // The home of whoever plays, with or without HOME in the environment.
    static Path Home();

private:
    static Path Project(const std::string& fileName) { return std::filesystem::current_path() / fileName; }
};

} // namespace cafe

#pragma once

#include <filesystem>
#include <string>
#include <unistd.h>
#include <vector>

// An empty folder for the files of a test: its own, however many tests run side by side. It goes when the program ends.
inline std::filesystem::path TestFolder(const std::string& name) {
    struct Folders : std::vector<std::filesystem::path> {
        ~Folders() {
            std::error_code ignored;
            for (const std::filesystem::path& folder : *this) {
                std::filesystem::remove_all(folder, ignored);
            }
        }
    };
    static Folders folders;
    const std::filesystem::path& folder = folders.emplace_back(std::filesystem::temp_directory_path() /
                                                               ("cafe-" + name + "-" + std::to_string(getpid())));
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    return folder;
}

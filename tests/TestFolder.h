#pragma once

#include "TemporaryFolder.h"

#include <deque>
#include <filesystem>
#include <map>
#include <string>

// An empty folder for the files of a test. It goes when the program ends.
inline std::filesystem::path TestFolder(const std::string& name) {
    static std::deque<TemporaryFolder> folders;
    return folders.emplace_back("cafe-" + name).Path();
}

// Copies a folder as a sudden end would leave it. The game may be writing there meanwhile: then it copies again.
inline void CopyAsAtOneMoment(const std::filesystem::path& from, const std::filesystem::path& to) {
    namespace fs = std::filesystem;
    const auto look = [&from] {
        std::map<fs::path, fs::file_time_type> times;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(from)) {
            times.emplace(entry.path(), entry.last_write_time());
        }
        return times;
    };
    constexpr int kTries = 1000;
    for (int i = 1;; ++i) {
        try {
            const auto before = look();
            fs::remove_all(to);
            fs::copy(from, to, fs::copy_options::recursive);
            if (look() == before) {
                return;
            }
        } catch (const fs::filesystem_error&) { // a file has been replaced
            if (i == kTries) {
                throw;
            }
        }
    }
}

#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace pack {

// A folder for passing files between programs; it goes with everything in it.
class TemporaryFolder {
public:
    TemporaryFolder();
    ~TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    std::filesystem::path operator/(const char* name) const { return path_ / name; }

private:
    std::filesystem::path path_;
};

// Runs an installed program, without a shell between, and gives back all that it said.
// Throws std::runtime_error when it isn't there or ends with an error.
std::string RunProgram(const std::vector<std::string>& arguments);

} // namespace pack

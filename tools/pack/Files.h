#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <string_view>

namespace pack {

// Throws ContentError when the file can't be read.
std::string ReadFile(const std::filesystem::path& file);

// Writes beside the file and renames, so that nobody ever opens half of it.
void WriteFile(const std::filesystem::path& file, std::span<const std::span<const std::byte>> pieces);

// Keeps a folder, which is made where there is none, from other packers until the lock goes. Waits for them.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int folder_;
};

// Stands for a content: equal texts give equal numbers, others practically never do.
std::uint64_t Hash(std::string_view text, std::uint64_t seed = 0);

} // namespace pack

#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct FileContent {
    enum State {
        Read,
        Missing,
        TooLarge,
        Unreadable, // something is there, and may be sound: no rights, a failing disk, a link that leads nowhere
    };
    State state = Missing;
    std::string bytes; // empty unless it was read
};

// For files that must not be taken for missing when they only can't be had just now. `largest` is in bytes.
FileContent ReadFile(const std::filesystem::path& path, std::size_t largest);
// None, whatever the reason.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// Written beside and renamed: whoever reads sees the old file or the new one, whole, whatever happens in between.
// Answers an empty text, or what went wrong. For files that nobody else writes.
std::string WriteFile(const std::filesystem::path& path, std::string_view content);
// The same in place, for who renames it himself: when it answers, the content is on the disk, or the file is gone.
std::string WriteThrough(const std::filesystem::path& path, std::string_view content);

} // namespace engine

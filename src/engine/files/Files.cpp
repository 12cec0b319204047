/*
 * Reads whole files into memory and writes them so that a failure is noticed. Both forms of
 * `ReadFile` end in `ReadOpenFile`, which tells a file that is too large from one that can't be
 * read. `WriteFile` lets `WriteThrough` put the content on the disk under a second name, then
 * renames it over the first.
 */
#include "engine/files/Files.h"

#include <array>
#include <cerrno>
#include <cstdint>
#include <cstring>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {
namespace {

FileContent ReadOpenFile(int file, std::size_t largest) {
    struct stat facts {};
    // Asks the open descriptor, not the path, so the answer is about the very file that is read.
    // Folders, pipes and devices count as unreadable.
    if (fstat(file, &facts) != 0 || !S_ISREG(facts.st_mode)) {
        return {FileContent::Unreadable, {}};
    }
    std::string bytes;
    std::array<char, 16384> piece;
    // A file of exactly `largest` bytes goes round once more, finds the end and counts as read;
    // one byte more leaves the loop as too large. At most one piece is read beyond the limit.
    while (bytes.size() <= largest) {
        const ssize_t count = read(file, piece.data(), piece.size());
        if (count == 0) {
            return {FileContent::Read, std::move(bytes)};
        }
        if (count > 0) {
            bytes.append(piece.data(), static_cast<std::size_t>(count));
        } else if (errno != EINTR) {
            return {FileContent::Unreadable, {}};
        }
    }
    return {FileContent::TooLarge, {}};
}

} // namespace

FileContent ReadFile(const std::filesystem::path& path, std::size_t largest) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK); // a pipe would wait for ever
    if (file < 0) {
        std::error_code error;
        // The link itself is looked at, not its target, so a link that leads nowhere is
        // unreadable, not missing.
        const bool isMissing =
            std::filesystem::symlink_status(path, error).type() == std::filesystem::file_type::not_found;
        return {isMissing ? FileContent::Missing : FileContent::Unreadable, {}};
    }
    FileContent content = ReadOpenFile(file, largest);
    close(file);
    return content;
}

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
    FileContent content = ReadFile(path, SIZE_MAX);
    return content.state == FileContent::Read ? std::optional(std::move(content.bytes)) : std::nullopt;
}

std::string WriteThrough(const std::filesystem::path& path, std::string_view content) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0) {
        return std::strerror(errno);
    }
    std::string error;
    while (!content.empty() && error.empty()) {
        // write may take only a part; the rest is offered again in the next round.
        const ssize_t written = write(file, content.data(), content.size());
        if (written >= 0) {
            content.remove_prefix(static_cast<std::size_t>(written));
        } else if (errno != EINTR) {
            error = std::strerror(errno);
        }
    }
    // Without fsync the content might still be only in the system's memory when this answers.
    if (error.empty() && fsync(file) != 0) {
        error = std::strerror(errno);
    }
    // close comes first in the condition so that it runs after an error too; the earlier error is
    // the one that is kept.
    if (close(file) != 0 && error.empty()) {
        error = std::strerror(errno);
    }
    if (!error.empty()) {
        std::error_code failed;
        std::filesystem::remove(path, failed);
    }
    return error;
}

std::string WriteFile(const std::filesystem::path& path, std::string_view content) {
    // In the same folder, thus on the same file system, where rename replaces the old file in one
    // step.
    const std::filesystem::path beside = path.string() + ".new";
    // The content must be on the disk before the name points to it.
    if (const std::string error = WriteThrough(beside, content); !error.empty()) {
        return error;
    }
    std::error_code failed;
    std::filesystem::rename(beside, path, failed);
    if (!failed) {
        return "";
    }
    // The text is taken first, because remove overwrites `failed`.
    const std::string error = failed.message();
    std::filesystem::remove(beside, failed);
    return error;
}

} // namespace engine

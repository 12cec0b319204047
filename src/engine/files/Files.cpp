#include "engine/files/Files.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <fstream>
#include <sstream>
#include <unistd.h>

namespace engine {

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) {
        return std::nullopt;
    }
    std::ostringstream content;
    content << file.rdbuf();
    return file.bad() ? std::nullopt : std::optional(std::move(content).str());
}

std::string WriteFile(const std::filesystem::path& path, std::string_view content) {
    const std::filesystem::path beside = path.string() + ".new";
    const int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0) {
        return std::strerror(errno);
    }
    std::string error;
    while (!content.empty() && error.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        if (written >= 0) {
            content.remove_prefix(static_cast<std::size_t>(written));
        } else if (errno != EINTR) {
            error = std::strerror(errno);
        }
    }
    // The content must be on the disk before the name points to it.
    if (error.empty() && fsync(file) != 0) {
        error = std::strerror(errno);
    }
    if (close(file) != 0 && error.empty()) {
        error = std::strerror(errno);
    }
    std::error_code failed;
    if (error.empty()) {
        std::filesystem::rename(beside, path, failed);
        error = failed ? failed.message() : "";
    }
    if (!error.empty()) {
        std::filesystem::remove(beside, failed);
    }
    return error;
}

} // namespace engine

#include "pack/Files.h"

#include "pack/ContentError.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <fstream>
#include <sys/file.h>
#include <unistd.h>

namespace pack {

std::string ReadFile(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary | std::ios::ate);
    std::string text;
    // A folder can be opened like a file on Linux, so it is ruled out here. Opening at the end
    // makes tellg the size.
    if (in && !std::filesystem::is_directory(file)) {
        text.resize(static_cast<std::size_t>(in.tellg()));
        in.seekg(0);
        in.read(text.data(), static_cast<std::streamsize>(text.size()));
    } else {
        in.setstate(std::ios::failbit);
    }
    if (!in) {
        throw ContentError(file, 0, "can't be read");
    }
    return text;
}

void WriteFile(const std::filesystem::path& file, std::span<const std::span<const std::byte>> pieces) {
    std::filesystem::create_directories(file.parent_path());
    const std::filesystem::path beside = file.string() + ".new";
    std::ofstream out(beside, std::ios::binary);
    for (const auto piece : pieces) {
        out.write(reinterpret_cast<const char*>(piece.data()), static_cast<std::streamsize>(piece.size()));
    }
    // Closing flushes the buffer, so a full disk may show only now. The check has to come before
    // the rename, which replaces the old file.
    out.close();
    if (!out) {
        std::filesystem::remove(beside);
        throw ContentError(file, 0, "can't be written");
    }
    std::filesystem::rename(beside, file);
}

FolderLock::FolderLock(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    folder_ = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // A signal may interrupt the wait; EINTR just tries again.
    while (folder_ >= 0 && flock(folder_, LOCK_EX) != 0) {
        if (errno != EINTR) {
            close(folder_);
            folder_ = -1;
        }
    }
    if (folder_ < 0) {
        throw ContentError(folder, 0, std::strerror(errno));
    }
}

FolderLock::~FolderLock() {
    close(folder_);
}

std::uint64_t Hash(std::string_view text, std::uint64_t seed) {
    // Multiply and fold, eight bytes at a time: the icon set alone is 9 MB and read on every run.
    const auto mix = [](std::uint64_t a, std::uint64_t b) {
        __extension__ using Wide = unsigned __int128;
        const Wide product = static_cast<Wide>(a ^ 0x9e3779b97f4a7c15U) * (b ^ 0xe7037ed1a0b428dbU);
        return static_cast<std::uint64_t>(product) ^ static_cast<std::uint64_t>(product >> 64);
    };
    // The length goes in first because the last word is filled up with zeros: "a" and "a" with a
    // zero byte after it would otherwise give the same words.
    std::uint64_t hash = mix(seed, text.size());
    while (!text.empty()) {
        std::uint64_t word = 0;
        const std::size_t size = std::min(text.size(), sizeof(word));
        std::memcpy(&word, text.data(), size);
        hash = mix(hash, word);
        text.remove_prefix(size);
    }
    return mix(hash, seed);
}

} // namespace pack

#include "game/Game.h"

#include "game/Cafe.h"

#include <cstdlib>

namespace cafe {

std::unique_ptr<Backstage> StartGame() {
    return std::make_unique<Cafe>();
}

std::filesystem::path ContentFolder() {
    if (const char* const folder = std::getenv("CAFE_CONTENT"); folder != nullptr && *folder != '\0') {
        return folder;
    }
    std::error_code error;
    const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", error);
    return program.parent_path() / "data/Linux";
}

} // namespace cafe

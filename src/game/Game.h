#pragma once

#include "game/Backstage.h"

#include <filesystem>
#include <memory>

namespace engine {
struct EngineOptions;
}

namespace cafe {

// Opens the game on a running engine. The window and the driver both begin here.
std::unique_ptr<Backstage> StartGame();

// Where the packed content lies: beside the program, or where CAFE_CONTENT points.
std::filesystem::path ContentFolder();

} // namespace cafe

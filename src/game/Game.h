#pragma once

#include "core/Common.h"

#include <filesystem>

namespace cafe {

// The game on a running engine, from its first frame to its end.
class Game final : public Object {
public:
    Game();
    ~Game() override;
};

// Where the packed content lies: beside the program, or where CAFE_CONTENT points.
std::filesystem::path ContentFolder();

} // namespace cafe

#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Views of the world. Each name here is also the name of its template and of its class.
enum class GameViewName {
    GameView_Main = 3010,
    GameView_Outside = 3020,
    GameView_HardwareGame = 3030,
};
BOOST_DESCRIBE_ENUM(GameViewName, GameView_Main, GameView_Outside, GameView_HardwareGame)

} // namespace cafe

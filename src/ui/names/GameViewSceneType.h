#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Parts of the main view, side by side.
enum class GameViewSceneType { Hall = 10, ESports = 20, VIPRoom = 30 };
BOOST_DESCRIBE_ENUM(GameViewSceneType, Hall, ESports, VIPRoom)

} // namespace cafe

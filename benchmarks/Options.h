#pragma once

#include "../tests/TestFolder.h"

#include "engine/Engine.h"
#include "game/Game.h"

// A new player's game, without a sound.
inline engine::EngineOptions Options() {
    engine::EngineOptions options;
    options.content = cafe::ContentFolder();
    options.saves = TestFolder("benchmarks");
    options.seed = 1;
    options.sound = false;
    return options;
}

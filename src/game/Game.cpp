#include "game/Game.h"

#include "core/Singleton.h"
#include "engine/draw/Camera.h"
#include "engine/files/Bundles.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Scene.h"
#include "game/GameManager.h"

#include <cstdlib>

namespace cafe {

Game::Game() {
    engine::Bundles::Get().LoadNow("resources"); // settings, which everything else begins with
    GameManager::Create();
}

// The scene goes first: what ends may still ask for anything.
Game::~Game() {
    GameManager::Instance()->OnApplicationQuit();
    engine::Node& root = engine::Scene::Get().Root();
    for (std::size_t i = root.ChildCount(); i-- > 0;) {
        if (engine::Node* const top = root.Child(i); top != nullptr && top->Get<engine::Camera>() == nullptr) {
            top->DestroyNow();
        }
    }
    engine::Preferences::Get().WriteNow(); // from here on the folder may be another game's
    Singletons::DisposeAll();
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

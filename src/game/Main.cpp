#include "engine/Engine.h"
#include "game/Game.h"
#include "game/GameManager.h"

#include <SDL.h>
#include <cstdlib>
#include <iostream>

namespace {

// Where the desktop wants a program to keep what it writes.
std::filesystem::path SaveFolder() {
    const char* const data = std::getenv("XDG_DATA_HOME");
    const char* const home = std::getenv("HOME");
    const std::filesystem::path base = data != nullptr && *data != '\0'   ? std::filesystem::path(data)
                                       : home != nullptr && *home != '\0' ? std::filesystem::path(home) / ".local/share"
                                                                          : std::filesystem::current_path();
    return base / "cafe";
}

} // namespace

// Opens the café in a window.
int main() {
    engine::EngineOptions options;
    options.title = "网咖";
    options.content = cafe::ContentFolder();
    options.saves = SaveFolder();
    options.window = true;
    std::error_code error;
    std::filesystem::create_directories(options.saves, error);
    if (error) {
        std::cerr << "cafe: " << options.saves << " can't be made: " << error.message() << '\n';
        return 1;
    }
    engine::Engine engine(options);
    const auto game = cafe::StartGame();
    if (!engine.RunWindow()) {
        std::cerr << "cafe: there is no display; build/cafe-drive plays without one\n";
        return 1;
    }
    const std::string& why = cafe::GameManager::StartError();
    if (!why.empty()) { // the log has told it; players look at the screen
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, options.title.c_str(), why.c_str(), nullptr);
        return 1;
    }
    return 0;
}

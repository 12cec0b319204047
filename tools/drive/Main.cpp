#include "drive/Driver.h"
#include "engine/base/Log.h"
#include "game/Game.h"

#include <cstdlib>
#include <iostream>
#include <span>
#include <unistd.h>

// Plays the game without a window, from commands on the standard input.
//     cafe-drive [--data DIR] [--seed N] [--size WxH]
// Saves lie in DIR; without one, each run is a new player.
int main(int argc, char** argv) {
    using namespace engine;
    EngineOptions options;
    options.title = "cafe-drive";
    options.content = cafe::ContentFolder();
    options.sound = false;
    const std::span<char*> words(argv, static_cast<std::size_t>(argc));
    for (std::size_t i = 1; i < words.size(); i += 2) {
        const std::string name = words[i];
        const std::string value = i + 1 < words.size() ? words[i + 1] : "";
        unsigned width = 0, height = 0;
        if (name == "--data" && !value.empty()) {
            options.saves = value;
        } else if (name == "--seed" && std::strtoul(value.c_str(), nullptr, 10) > 0) {
            options.seed = static_cast<std::uint32_t>(std::strtoul(value.c_str(), nullptr, 10));
        } else if (name == "--size" && std::sscanf(value.c_str(), "%ux%u", &width, &height) == 2 && width > 0 &&
                   height > 0 && width <= 8192 && height <= 8192) {
            options.size = {static_cast<float>(width), static_cast<float>(height)};
        } else {
            std::cerr << "usage: cafe-drive [--data DIR] [--seed N] [--size WxH]\n";
            return 2;
        }
    }
    std::filesystem::path temporary;
    if (options.saves.empty()) {
        temporary = std::filesystem::temp_directory_path() / Format("cafe-drive-{}", getpid());
        options.saves = temporary;
    }
    std::error_code error;
    std::filesystem::create_directories(options.saves, error);
    if (error) {
        std::cerr << "cafe-drive: " << options.saves << " can't be made: " << error.message() << '\n';
        return 1;
    }
    log::SetShown(log::Level::Error);

    bool allDone = false;
    {
        drive::Driver driver(options);
        allDone = driver.Run(std::cin, std::cout);
    }
    if (!temporary.empty()) {
        std::filesystem::remove_all(temporary);
    }
    return allDone ? 0 : 1;
}

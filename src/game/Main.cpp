#include "core/FileUtil.h"
#include "engine/Engine.h"
#include "engine/files/Bundles.h"
#include "game/ChosenLanguage.h"
#include "game/CommandLine.h"
#include "game/Game.h"
#include "game/GameManager.h"
#include "platform/cloud/FolderCloud.h"

#include <SDL.h>
#include <chrono>
#include <clocale>
#include <csignal>
#include <cstdlib>
#include <future>
#include <iostream>
#include <langinfo.h>
#include <thread>

namespace {

// Where the desktop wants a program to keep what it writes.
std::filesystem::path SaveFolder() {
    const char* const data = std::getenv("XDG_DATA_HOME");
    const bool isNamed = data != nullptr && *data != '\0';
    return (isNamed ? std::filesystem::path(data) : cafe::FileUtil::Home() / ".local/share") / "cafe";
}

// The system's message boxes, which tell why the game can't start, cut their words where the locale has no UTF-8. They
// set it by the environment each time, so it has to stand there. Before there are threads.
void EnsureUtf8() {
    std::setlocale(LC_CTYPE, "");
    if (nl_langinfo(CODESET) != std::string_view("UTF-8")) {
        setenv("LC_ALL", "C.UTF-8", 1);
    }
    std::setlocale(LC_CTYPE, "C");
}

std::string WindowTitle() {
    engine::Bundles::Get().LoadNow("global"); // has the texts that are needed before the tables
    return cafe::ExtendMethods::ToLanguage("网咖");
}

// Answers the program's exit code. All that the player has done is written then.
int Play(engine::Engine& engine, const cafe::CommandLine& line) {
    if (line.language) {
        cafe::ChosenLanguage::Choose(*line.language);
    }
    const cafe::Game game;
    engine.SetTitle(WindowTitle(), "window_icon");
    if (!engine.RunWindow()) {
        std::cerr << "cafe: there is no display; build/cafe-drive plays without one\n";
        return 1;
    }
    const std::string& why = cafe::GameManager::StartError();
    if (!why.empty()) { // the log has told it; players look at the screen
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, engine.Options().title.c_str(), why.c_str(), nullptr);
        return 1;
    }
    return 0;
}

// A sound server that hangs never lets go of the engine. The program waits a moment for it, and then ends all the same.
// Only a copy for the cloud gets more time: its folder may lie on a slow disk, and another device counts on it.
void End(std::unique_ptr<engine::Engine> engine, int exitCode) {
    std::promise<void> ended;
    std::thread watch([exitCode, hasEnded = ended.get_future()] {
        constexpr std::chrono::seconds kMoment(2), kLongest(60);
        for (auto waited = kMoment; hasEnded.wait_for(kMoment) == std::future_status::timeout; waited += kMoment) {
            if (!cafe::FolderCloud::IsCopying() || waited >= kLongest) {
                std::_Exit(exitCode);
            }
        }
    });
    engine.reset();
    ended.set_value();
    watch.join();
}

} // namespace

int main(int argc, char** argv) {
    std::signal(SIGPIPE, SIG_IGN); // a server, or whoever reads the log, may hang up
    // The sound server keeps so much ready: less leaves gaps on a busy machine, and with more a tap is heard late.
    setenv("PULSE_LATENCY_MSEC", "95", 0);
    EnsureUtf8();
    cafe::CommandLine line = cafe::CommandLine::Read({"cafe", "Opens the café in a window.", SaveFolder()},
                                                     {argv + 1, argv + argc}, std::cout, std::cerr);
    if (line.exitCode) {
        return *line.exitCode;
    }
    line.options.window = true;
    line.options.notch = line.options.notch.value_or(0); // a tall window has none
    auto engine = std::make_unique<engine::Engine>(line.options);
    const int exitCode = Play(*engine, line);
    End(std::move(engine), exitCode);
    return exitCode;
}

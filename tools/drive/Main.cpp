/*
 * Plays a script from the standard input and turns the outcome into an exit code: 0 when no
 * command was refused and no error was logged, otherwise 1, unless the command line already set a
 * code of its own.
 */
#include "TemporaryFolder.h"
#include "drive/Driver.h"
#include "engine/base/LogListener.h"
#include "game/CommandLine.h"

#include <atomic>
#include <iostream>

int main(int argc, char** argv) {
    using namespace engine;
    const TemporaryFolder newPlayer("cafe-drive");
    cafe::CommandLine line =
        cafe::CommandLine::Read({"cafe-drive",
                                 "Plays the café without a window, from commands on the standard input.\n"
                                 "Without --data, each run is a new player.",
                                 newPlayer.Path()},
                                {argv + 1, argv + argc}, std::cout, std::cerr);
    if (line.exitCode) {
        return *line.exitCode;
    }
    line.options.sound = false;
    log::SetShown(log::Level::Error);

    // An error may also come after the last command, while the game ends.
    std::atomic<bool> hadError = false;
    const log::Listener listener(
        [&](const log::Line& heard) { hadError = hadError || heard.level == log::Level::Error; });
    // The Driver is a temporary, destroyed at the end of this statement, so errors from the game's
    // end are in hadError before it is read below.
    const bool allDone = drive::Driver(line.options, line.language).Run(std::cin, std::cout);
    return allDone && !hadError ? 0 : 1;
}

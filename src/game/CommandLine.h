#pragma once

#include "config/LanguageManager.h"
#include "engine/Engine.h"

#include <iosfwd>
#include <optional>
#include <span>

namespace cafe {

// What `cafe` and `cafe-drive` are told when they are started.
struct CommandLine {
    // A program says what it is, and where it saves unless it is told otherwise.
    struct Program {
        std::string_view name, purpose;
        std::filesystem::path saves;
    };

    engine::EngineOptions options;             // the folder for the saves has been made
    std::optional<MultiLanguageType> language; // none: as the last time
    // The program has nothing more to do: `out` has got the help, or `errors` what is wrong.
    std::optional<int> exitCode;

    // `words` are those after the program's name.
    static CommandLine Read(const Program& program, std::span<const char* const> words, std::ostream& out,
                            std::ostream& errors);
};

} // namespace cafe

#pragma once

#include "engine/base/Doc.h"

#include <filesystem>
#include <stdexcept>
#include <string>
#include <utility>

namespace pack {

// A mistake in the content: says which file, which line (0: the file as a whole) and what is wrong there.
struct ContentError : std::runtime_error {
    ContentError(std::filesystem::path where, int atLine, std::string why)
        : std::runtime_error(where.string() + (atLine > 0 ? ":" + std::to_string(atLine) : "") + ": " + why),
          file(std::move(where)), line(atLine), reason(std::move(why)) {}

    std::filesystem::path file;
    int line;
    std::string reason;
};

[[noreturn]] inline void Fail(const engine::Doc& where, std::string why) {
    throw ContentError(where.File() ? *where.File() : std::string(), where.Line(), std::move(why));
}

} // namespace pack

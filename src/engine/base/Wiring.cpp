/*
 * Keeps a message for each name registered twice until somebody takes them all, which empties the
 * list.
 */
#include "engine/base/Wiring.h"

#include "engine/base/Log.h"

#include <utility>

namespace engine {
namespace {

// Made at first use, so it is there for registrations that run before this file's own statics
// would be ready.
std::vector<std::string>& Mistakes() {
    static std::vector<std::string> mistakes;
    return mistakes;
}

} // namespace

bool Wiring::Twice(std::string_view kind, std::string_view name) {
    Mistakes().push_back(Format("{} {} is registered twice", kind, name));
    return false;
}

std::vector<std::string> Wiring::TakeMistakes() {
    return std::exchange(Mistakes(), {});
}

} // namespace engine

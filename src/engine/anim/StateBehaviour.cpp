#include "engine/anim/StateBehaviour.h"

#include "engine/base/Wiring.h"

#include <map>

namespace engine {
namespace {

// Filled while the program starts, in any order of files.
std::map<std::string_view, StateBehaviour::Type>& Types() {
    static std::map<std::string_view, StateBehaviour::Type> types;
    return types;
}

} // namespace

const StateBehaviour::Type* StateBehaviour::Find(std::string_view name) {
    const auto found = Types().find(name);
    return found == Types().end() ? nullptr : &found->second;
}

bool StateBehaviour::Register(Type type) {
    return Types().try_emplace(type.name, type).second || Wiring::Twice("state behaviour", type.name);
}

} // namespace engine

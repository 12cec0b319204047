/*
 * Keeps one registry of component classes, filled through `Register` and then asked by name or by
 * a component's class. The class table only points at entries of the name table, which holds
 * because a std::map never moves its entries.
 */
#include "engine/templates/ComponentType.h"

#include "engine/base/Wiring.h"

#include <algorithm>
#include <map>

namespace engine {
namespace {

struct Registry {
    std::map<std::string_view, ComponentType> byName;
    std::unordered_map<std::type_index, const ComponentType*> byClass;
};

// Filled while the program starts, in any order of files.
Registry& TheRegistry() {
    // Built at the first call, so a static in another file can register before this file's own
    // statics exist.
    static Registry registry;
    return registry;
}

template <class List>
auto FindNamed(const List& list, std::string_view name) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const auto& each) { return each.name == name; });
    return found == list.end() ? nullptr : &*found;
}

} // namespace

const ComponentType::Field* ComponentType::FindField(std::string_view field) const {
    return FindNamed(fields, field);
}
const ComponentType::Method* ComponentType::FindMethod(std::string_view method) const {
    return FindNamed(methods, method);
}

const ComponentType* ComponentType::Find(std::string_view name) {
    const auto found = TheRegistry().byName.find(name);
    return found == TheRegistry().byName.end() ? nullptr : &found->second;
}

const ComponentType* ComponentType::Of(const Component& component) {
    const auto found = TheRegistry().byClass.find(typeid(component));
    // typeid looks at the object's real class, so a derived class needs a registration of its own.
    return found == TheRegistry().byClass.end() ? nullptr : found->second;
}

bool ComponentType::Register(ComponentType type, std::type_index index) {
    // Read before `type` is moved away.
    const std::string_view name = type.name;
    const auto [place, isNew] = TheRegistry().byName.try_emplace(name, std::move(type));
    if (!isNew) {
        return Wiring::Twice("component", name);
    }
    TheRegistry().byClass[index] = &place->second;
    return true;
}

} // namespace engine

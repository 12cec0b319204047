#include "core/MonoSingleton.h"

#include <boost/core/demangle.hpp>

namespace cafe {

engine::Node& NodeAtPath(std::string_view path) {
    engine::Node* node = nullptr;
    while (!path.empty()) {
        const std::size_t slash = path.find('/');
        const std::string_view name = path.substr(0, slash);
        path = slash == std::string_view::npos ? "" : path.substr(slash + 1);
        engine::Node* const next = node == nullptr ? engine::Scene::Get().Find(name) : node->Find(name);
        node = next != nullptr ? next : &engine::Node::Make(std::string(name), node);
    }
    return *node;
}

std::string SimpleName(const std::type_info& type) {
    const std::string name = boost::core::demangle(type.name());
    return name.substr(name.rfind(':') + 1); // npos + 1 is the whole name
}

} // namespace cafe

/*
 * For "A/B/C", finds or makes A in the scene, then leaves "B/C" to GetChild below it; without a
 * slash, A itself is returned.
 */
#include "core/MonoSingleton.h"

#include "core/ExtendScene.h"

namespace cafe {

engine::Node& NodeAtPath(std::string_view path) {
    const std::size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    engine::Node* const found = engine::Scene::Get().Find(name);
    engine::Node& top = found != nullptr ? *found : engine::Node::Make(std::string(name));
    return slash == std::string_view::npos ? top : *ExtendMethods::GetChild(&top, path.substr(slash + 1), true);
}

} // namespace cafe

/*
 * Makes pooled nodes from templates below a common parent, and shows, hides or destroys them; an
 * empty reference is passed over, so callers needn't check.
 */
#include "core/GameObjectPoolHelper.h"

#include "engine/templates/Templates.h"

namespace cafe {

using engine::Node;

Ref<Node> GameObjectPoolHelper::getInstance(const std::string& resName) {
    return engine::Templates::Get().Make(resName, parent_.Get());
}

void GameObjectPoolHelper::destroy(const Ref<Node>& instance) {
    if (instance) {
        instance->Destroy();
    }
}

void GameObjectPoolHelper::Show(const Ref<Node>& instance, bool isShown) {
    if (instance) {
        instance->SetActive(isShown);
    }
}

} // namespace cafe

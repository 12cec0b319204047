/*
 * Finds or makes nodes below the world's root by path and remembers them in m_Roots. The overload
 * for a view builds a full path from the top of the scene, and the other one cuts the root's own
 * path off again, so both share the same keys.
 */
#include "ui/GameRootManager.h"

#include "core/ExtendScene.h"
#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "ui/GameViewManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

using engine::Node;

COMPONENT(GameRootManager);

Node& GameRootManager::GetChild(std::string_view pathName) {
    const std::string ownPath = ExtendMethods::GetFullPath(GetNode(), true);
    if (pathName.starts_with(ownPath)) {
        pathName.remove_prefix(ownPath.size());
    }
    Ref<Node>& found = m_Roots[std::string(pathName)];
    // Empty for a new path, and again once the remembered node has gone. Only then is the node
    // moved behind its siblings.
    if (!found) {
        found = pathName.empty() ? &GetNode() : ExtendMethods::GetChild(&GetNode(), pathName, true);
        found->SetLastSibling();
    }
    return *found;
}

Node* GameRootManager::GetChild(GameViewName viewName, std::string_view pathAppendView) {
    const GameViewBase* const view = GameViewManager::Instance().GetActive(viewName);
    if (view == nullptr) {
        LLog::e("获得GameRoot子节点", "大厅未初始化 无法获得大厅下的 Root节点");
        return nullptr;
    }
    return &GetChild(ExtendMethods::GetFullPath(view->GetNode(), true) + std::string(pathAppendView));
}

void GameRootManager::MoveCamera(float y) {
    Node& eye = UIManager::UiCamera().GetNode();
    eye.SetWorldPosition({eye.WorldPosition().x, y, eye.WorldPosition().z});
}

void GameRootManager::RemoveAll() {
    // From the last to the first, so that a child that leaves the list doesn't shift those still
    // to come.
    for (std::size_t i = GetNode().ChildCount(); i-- > 0;) {
        GetNode().Child(i)->Destroy();
    }
    m_Roots.clear();
}

} // namespace cafe

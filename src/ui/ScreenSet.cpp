#include "ui/ScreenSet.h"

#include "startup/AssetBundleManager.h"

namespace cafe {

std::pair<engine::Node*, bool> MakeScreenNode(std::string_view abName, std::string_view resName, engine::Node* parent) {
    AssetBundleManager& bundles = AssetBundleManager::Instance();
    const bool isOpen = bundles.HasAb(abName);
    return {bundles.MakeNode(abName, resName, parent), isOpen};
}

} // namespace cafe

/*
 * Builds an object for each box the model announces, from the template for its side, and tells it
 * how far the window reaches beyond the map.
 */
#include "viproom/jumping/Window_JumpingGame.h"

#include "engine/templates/ComponentType.h"
#include "startup/BundleNames.h"
#include "startup/GameFactoryManager.h"
#include "viproom/jumping/JumpingGameBox.h"

namespace cafe {

COMPONENT(Window_JumpingGame);

void Window_JumpingGame::CreateBox(JumpingGameModel::Box& box) {
    const std::string_view name = box.boxIsLeft ? "JumpingGameBoxFromLeft" : "JumpingGameBoxFromRight";
    // A window 1280 wide gives 320 on each side; one of 640 or less gives 0.
    const float outside = std::max(0.0F, GetNode().Size().x - JumpingGameModel::kMapWidth) / 2;
    GameFactoryManager::CreateGameObject<JumpingGameBox>(name, m_BoxParent.Get(), MMCustomResManifest::jumpinggame)
        ->Init(box, outside);
}

} // namespace cafe

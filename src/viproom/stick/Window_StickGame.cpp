/*
 * Builds the objects of the game and keeps hold of those that are still needed. Create puts each
 * under its parent at a place along the way. The newest pillar is always the one ahead, so the
 * order of CreatePillar calls decides what nextPillar and PlayCrit mean.
 */
#include "viproom/stick/Window_StickGame.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/BundleNames.h"
#include "viproom/games/MiniGameFactory.h"

namespace cafe {

COMPONENT(Window_StickGame);

template <class T>
T* Window_StickGame::Create(std::string_view name, const Ref<engine::Node>& parent, float posFromStart) {
    T* const made = GameFactoryManager::CreateGameObject<T>(name, parent.Get(), MMCustomResManifest::stickgame);
    made->GetNode().SetPosition(Vec2{posFromStart, 0});
    return made;
}

void Window_StickGame::CreatePlayer(float posFromStart) {
    player_ = Create<StickGamePlayer>("StickGamePlayer", m_PlayerParent, posFromStart);
}

// Only the reference moves to the new stick; the earlier one isn't destroyed here.
void Window_StickGame::CreateStickByPlayer(float posFromStart) {
    stick_ = Create<StickGameStick>("StickGameStick", m_StickParent, posFromStart);
}

StickGamePillar& Window_StickGame::CreatePillar(const StickGameModel::Pillar& pillar) {
    constexpr std::size_t kVisible = 4;
    // The fifth pillar removes the first. Its node is destroyed before the pop, which drops the
    // reference to it.
    if (pillars_.size() == kVisible) {
        pillars_.front()->GetNode().Destroy();
        pillars_.pop_front();
    }
    pillars_.emplace_back(Create<StickGamePillar>("StickGamePillar", m_PillarParent, pillar.posFromStart));
    pillars_.back()->Init(pillar);
    return *pillars_.back();
}

void Window_StickGame::PlayCrit() {
    nextPillar().PlayCrit();
    MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Perfect");
    MiniGameFactory::CreateEffect("StickGame_Perfect_Prefab", *m_EffectParent, MMCustomResManifest::stickgame)
        ->GetNode()
        .SetWorldPosition(nextPillar().CenterPos());
}

} // namespace cafe

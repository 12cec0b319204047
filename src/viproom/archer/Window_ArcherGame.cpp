/*
 * Creates the floors, the actors and the coins of the archer game and remembers the floors, the
 * player and the current enemy. CreateFloor has to run before GetLadderInFloor can find anything.
 */
#include "viproom/archer/Window_ArcherGame.h"

#include "engine/templates/ComponentType.h"
#include "startup/BundleNames.h"
#include "viproom/games/MiniGameFactory.h"

namespace cafe {

COMPONENT(Window_ArcherGame);

namespace {

engine::Routine PickUp(Ref<engine::Animator> coins) {
    co_await engine::Seconds(1.5F);
    MiniGameFactory::PickUpCoins(*coins);
}

} // namespace

template <class T>
T* Window_ArcherGame::Create(std::string_view name) {
    return GameFactoryManager::CreateGameObject<T>(name, m_ActorParent.Get(), MMCustomResManifest::archergame);
}

void Window_ArcherGame::CreateFloor(int number) {
    for (int i = 0; i < number; ++i) {
        floors_.emplace_back(GameFactoryManager::CreateGameObject<ArcherGameFloor>(
            "ArcherGameFloor", m_LayoutFloorParent.Get(), MMCustomResManifest::archergame));
    }
    // The whole list is turned round, not just the new floors, so the order from below holds for
    // one call per window.
    std::ranges::reverse(floors_); // a column puts the last one below
}

const ArcherGameFloor& Window_ArcherGame::GetLadderInFloor(int ladderIndex) const {
    // Whole division pairs the ladders: 0 and 1 give floor 0, 5 gives floor 2. An index beyond the
    // last floor makes at() throw.
    return *floors_.at(static_cast<std::size_t>(ladderIndex / 2));
}

ArcherGamePlayer& Window_ArcherGame::CreatePlayer() {
    player_ = Create<ArcherGamePlayer>("ArcherGamePlayer");
    return *player_;
}

ArcherGameEnemy& Window_ArcherGame::CreateEnemy(std::string_view name) {
    // Only the latest enemy is remembered; the one before is not destroyed here.
    enemy_ = Create<ArcherGameEnemy>(name);
    return *enemy_;
}

ArcherGameEnemyGun& Window_ArcherGame::CreateEnemyGun() {
    return *Create<ArcherGameEnemyGun>("ArcherGameEnemyGun");
}

void Window_ArcherGame::CreateCoins(Vec2 globalPos) {
    constexpr Vec2 kAbove{0, 0.3F};
    if (engine::Animator* const coins = MiniGameFactory::CreateCoins(*m_ActorParent)) {
        coins->GetNode().SetWorldPosition(globalPos + kAbove);
        coins->StartRoutine(PickUp(coins));
    }
}

} // namespace cafe

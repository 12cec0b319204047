/*
 * Draws the flight from the model and decides nothing itself. CreatePillars builds the row once,
 * then Show follows each new state.
 */
#include "viproom/flying/Window_FlyingGame.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "viproom/flying/FlyingGamePillarPair.h"
#include "viproom/games/MiniGameFactory.h"

namespace cafe {

COMPONENT(Window_FlyingGame);

void Window_FlyingGame::CreatePillars(std::deque<FlyingGameModel::PillarPairInfo>& row) {
    // By reference, since each pair listens to the entry in the row itself, not to a copy.
    for (FlyingGameModel::PillarPairInfo& pair : row) {
        MiniGameFactory::CreateFlyingGamePillar(m_Map->GetNode())->Init(pair);
    }
}

void Window_FlyingGame::Show(const FlyingGameModel& model) {
    // The map carries the way forward, so the flyer gets only height and tilt.
    m_Map->ScrollMap(model.MapPos());
    m_Player->Show(model.playerPos.y, model.playerSpeed);
}

void Window_FlyingGame::Crash() {
    m_Player->Die();
    engine::Shake(m_Map, 14, 0.35F);
}

} // namespace cafe

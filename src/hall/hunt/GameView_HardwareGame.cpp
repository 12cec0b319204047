/*
 * Starts the hardware game on its view when that opens, and plays the market's ambient sound for
 * as long as it stays open.
 */
#include "hall/hunt/GameView_HardwareGame.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/hunt/HardwareGameController.h"

namespace cafe {

COMPONENT(GameView_HardwareGame);

namespace {

constexpr std::string_view kMarketSound = "AmbientSound_HardwareGame";

} // namespace

void GameView_HardwareGame::Opened() {
    MAudioManager::Instance().PlayAmbient(kMarketSound);
    HardwareGameController::Instance().PlayGame(*_view);
}

void GameView_HardwareGame::Closed() {
    MAudioManager::Instance().StopAmbient(kMarketSound);
}

// A game that begins anew doesn't close its views.
void GameView_HardwareGame::Destroyed() {
    // Stops the sound for a view destroyed while open, unless the audio manager went first. The
    // base class comes last, after IsOpen has been asked.
    if (IsOpen() && MAudioManager::Exists()) {
        Closed();
    }
    GameViewBase::Destroyed();
}

} // namespace cafe

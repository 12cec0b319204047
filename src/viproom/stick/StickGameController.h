#pragma once

#include "startup/BundleNames.h"
#include "ui/names/WindowName.h"
#include "viproom/games/SubMiniGame.h"
#include "viproom/stick/StickGameModel.h"
#include "viproom/stick/Window_StickGame.h"

namespace cafe {

// "Game1002". While the player holds the screen a stick grows; when he lets go it falls, and he walks over it. Its end
// has to lie on the next pillar.
class StickGameController final : public SubMiniGame<StickGameController, Window_StickGame, StickGameModel> {
public:
    StickGameController() : SubMiniGame(WindowName::Window_StickGame, MMCustomResManifest::stickgame) {}

private:
    void InitGame() override;
    void StartGame() override;
    void ResetScene() override;

    void OnPress(); // or let go
    void MTick();
    void StartStick();
    engine::Routine MovePlayer();
    void OnMoveFinish(StickGameModel::NextMoveInfo move);
    void OnLanded(bool isCrit);
    void EndGame();
};

} // namespace cafe

#pragma once

#include "startup/BundleNames.h"
#include "ui/names/WindowName.h"
#include "viproom/games/SubMiniGame.h"
#include "viproom/jumping/JumpingGameModel.h"
#include "viproom/jumping/Window_JumpingGame.h"

namespace cafe {

// "Game1005". Boxes slide in at the player's feet, from both sides in turn. He jumps, and lands on them: a tower.
class JumpingGameController final : public SubMiniGame<JumpingGameController, Window_JumpingGame, JumpingGameModel> {
public:
    JumpingGameController() : SubMiniGame(WindowName::Window_JumpingGame, MMCustomResManifest::jumpinggame) {}

private:
    void InitGame() override;
    void StartGame() override;

    void OnClick();
    engine::Routine Play();
    void EndGame();
};

} // namespace cafe

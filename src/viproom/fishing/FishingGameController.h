#pragma once

#include "startup/BundleNames.h"
#include "ui/names/WindowName.h"
#include "viproom/fishing/FishingGameModel.h"
#include "viproom/fishing/Window_FishingGame.h"
#include "viproom/games/SubMiniGame.h"

namespace cafe {

// "Game1003". A minute at the lake: as many fish as the player can pull out.
class FishingGameController final : public SubMiniGame<FishingGameController, Window_FishingGame, FishingGameModel> {
public:
    FishingGameController() : SubMiniGame(WindowName::Window_FishingGame, MMCustomResManifest::fishinggame) {}

private:
    void InitGame() override;
    void StartGame() override;
    void ResetScene() override;

    void MTick();
    void MOnClick() { GetModel().Tap(); }
};

} // namespace cafe

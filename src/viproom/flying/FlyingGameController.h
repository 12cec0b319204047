#pragma once

#include "startup/BundleNames.h"
#include "ui/names/WindowName.h"
#include "viproom/flying/FlyingGameModel.h"
#include "viproom/flying/Window_FlyingGame.h"
#include "viproom/games/SubMiniGame.h"

namespace cafe {

// "Game1004". A flyer sinks, and each tap lifts him a little. He has to get through all gaps.
class FlyingGameController final : public SubMiniGame<FlyingGameController, Window_FlyingGame, FlyingGameModel> {
public:
    FlyingGameController() : SubMiniGame(WindowName::Window_FlyingGame, MMCustomResManifest::flyinggame) {}

private:
    void InitGame() override;
    void StartGame() override;

    void OnClick();
    engine::Routine Fly();
    bool MTick(); // false when the flight is over
    void EndFlight();
};

} // namespace cafe

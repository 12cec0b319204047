#pragma once

#include "startup/BundleNames.h"
#include "ui/names/WindowName.h"
#include "viproom/archer/ArcherGameModel.h"
#include "viproom/archer/Window_ArcherGame.h"
#include "viproom/games/SubMiniGame.h"

namespace cafe {

// "Game1001". The archer aims at whoever stands at the next stop of a tower, and a tap lets a paper plane fly. If it
// hits, he climbs there; if it misses, the play is over. At the top waits a boss.
class ArcherGameController final : public SubMiniGame<ArcherGameController, Window_ArcherGame, ArcherGameModel> {
public:
    ArcherGameController() : SubMiniGame(WindowName::Window_ArcherGame, MMCustomResManifest::archergame) {}

    // ---- told by the plane
    void SetHurt(ArcherGameEnemy& enemy, bool isCrit);
    void FailGame();

private:
    void InitGame() override;
    void StartGame() override;

    void OnClick();
    void GotoNextFloor();
    void ReadyToContinueLevel();
    void CreateNewEnemyIfNeed();
};

} // namespace cafe

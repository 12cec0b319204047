/*
 * Runs a play as a loop of aim, shot and climb. ReadyToContinueLevel provides an enemy and starts
 * the aiming, a click shoots, and the plane reports back through SetHurt or FailGame. A hit leads
 * to GotoNextFloor, whose climb ends in ReadyToContinueLevel again; the boss's last hit or a miss
 * ends the play instead.
 */
#include "viproom/archer/ArcherGameController.h"

#include "ui/InputManager.h"
#include "viproom/games/MiniGameFactory.h"

namespace cafe {

MINI_GAME(ArcherGameController, "Game1001");

namespace {

constexpr float kResultDelay = 1.5F;

} // namespace

void ArcherGameController::InitGame() {
    GetModel().ResetBeforeGameStart();
    constexpr int kFloors = 20;
    // With 50 simple enemies and 3 hits for the boss, LadderCount is 52 and the boss ends at stop
    // 53. Two stops share a floor, so 53 / 2 + 1 = 27 floors are needed, more than the usual 20.
    const int highest = GetModel().LadderCount() + 1; // where the boss ends
    GetWindow()->CreateFloor(std::max(kFloors, highest / 2 + 1));
}

void ArcherGameController::StartGame() {
    InputManager::Instance().onClick.Add(GetWindow(), [this] { OnClick(); });
    ArcherGamePlayer& player = GetWindow()->CreatePlayer();
    player.GetNode().SetWorldPosition(GetWindow()->GetLadderInFloor(0).IdlePos(0));
    ReadyToContinueLevel();
}

// ---- aim and shoot

void ArcherGameController::ReadyToContinueLevel() {
    CreateNewEnemyIfNeed();
    GetWindow()->playerInstance()->StartSlight();
}

void ArcherGameController::CreateNewEnemyIfNeed() {
    Window_ArcherGame& window = *GetWindow();
    if (const ArcherGameEnemy* const there = window.curEnemyInstance(); there != nullptr && !there->HasDead()) {
        return; // the boss has climbed along
    }
    ArcherGameEnemy& enemy = GetModel().IsBossThere() ? window.CreateEnemyBoss() : window.CreateEnemySimple();
    // On arrival GotoNextFloor has already raised the index, so this is the stop after the one the
    // player has just reached.
    const int ladder = GetModel().curLadderInFloorIndex + 1;
    enemy.MoveIn(window.GetLadderInFloor(ladder).IdlePos(ladder));
}

void ArcherGameController::OnClick() {
    ArcherGameEnemy* const enemy = GetWindow()->curEnemyInstance(); // none while the player climbs to the next
    if (enemy != nullptr && GetModel().isGameRunning.Value()) {
        GetWindow()->playerInstance()->Shoot(*enemy);
    }
}

// ---- hit or missed

void ArcherGameController::SetHurt(ArcherGameEnemy& enemy, bool isCrit) {
    ArcherGameModel& model = GetModel();
    if (ArcherGameModel::DrawCoin()) {
        GetWindow()->CreateCoins(enemy.Place());
        model.PickUpCoins();
    }
    // Raised before GotoNextFloor, because GetCurrentLadder is derived from the combo.
    model.hitCombo.SetValue(model.hitCombo.Value() + 1);
    MiniGameFactory::CreateFloatScore(enemy.CritPos(), Format("+{}", model.CountHit(isCrit)));
    if (isCrit) {
        enemy.PlayCrit();
    }

    // Asked before the count goes down, so the last simple enemy still dies like the others and
    // the boss comes only after the climb.
    if (!model.IsBossThere()) {
        --model.currentSimpleEnemyRemain;
        enemy.PlayDead();
        GotoNextFloor();
        return;
    }
    // From 3 the first two hits leave 2 and 1, and the boss flees up; the third leaves 0 and ends
    // the play without another climb.
    model.currentBossHP.SetValue(model.currentBossHP.Value() - 1);
    if (model.currentBossHP.Value() > 0) {
        enemy.PlayHurt();
        GotoNextFloor();
        return;
    }
    enemy.PlayDead();
    FinishGame(true, kResultDelay);
}

void ArcherGameController::FailGame() {
    // Needs an enemy in place, as the gun starts from his hand.
    const ArcherGameEnemy& enemy = *GetWindow()->curEnemyInstance();
    ArcherGameEnemyGun& gun = GetWindow()->CreateEnemyGun();
    constexpr Vec2 kHand{0, 1};
    gun.GetNode().SetWorldPosition(enemy.Place() + kHand);
    gun.FlyAt(*GetWindow()->playerInstance());
    FinishGame(false, kResultDelay);
}

// ---- up the tower

void ArcherGameController::GotoNextFloor() {
    ArcherGameModel& model = GetModel();
    Window_ArcherGame& window = *GetWindow();
    model.OnProgress(model.GetCurrentLadder());

    // Keeps the old index for the ways below, while the model already names the stop that the
    // player is climbing to.
    const int ladder = model.curLadderInFloorIndex++;
    const auto wayUp = [&window](int from) {
        return window.GetLadderInFloor(from).WayUp(from, window.GetLadderInFloor(from + 1));
    };
    // With 10 simple enemies there are 12 climbs, so this goes from 1/12 at the first to 1 at the
    // last.
    const float partOfWay = static_cast<float>(ladder + 1) / static_cast<float>(std::max(model.LadderCount(), 1));
    window.scroller().ScrollDown(window.GetLadderInFloor(ladder).GetLadderHight(ladder), partOfWay);
    window.playerInstance()->MoveUpFloor(wayUp(ladder), {this, &ArcherGameController::ReadyToContinueLevel});
    // A simple enemy was marked dead before this call, so only the boss climbs, one ladder ahead
    // of the player.
    if (ArcherGameEnemy& enemy = *window.curEnemyInstance(); !enemy.HasDead()) {
        enemy.MoveUpFloor(wayUp(ladder + 1)); // the boss flees
    }
}

} // namespace cafe

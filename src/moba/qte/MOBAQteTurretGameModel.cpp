/*
 * Plays the duel of gunner and tower. The tower's circle changes colour at intervals, and it
 * shoots only while the circle isn't blue and the gunner stands in range; he shoots whenever he is
 * in range. Update takes the countdown first, then the colour, the tower's shot and the gunner's
 * shot, and this order decides ties. The attack flags are published last, from the outcome.
 */
#include "moba/qte/MOBAQteTurretGameModel.h"

#include "config/tables/NewMOBAGameSettings.h"
#include "core/ExtendMethods.h"
#include "startup/GameDataManager.h"

namespace cafe {

namespace {

constexpr float kSeeTheEnd = 1;

// Counts down; at the end it begins anew and is due.
bool IsDue(float& timer, float delay, float deltaTime) {
    // Due on the call after the timer has run out: 0.05 in steps of 0.02 takes three calls, and
    // the fourth is due. A delay begins in full each time, without the overshoot.
    if (timer > 0) {
        timer -= deltaTime;
        return false;
    }
    timer = delay;
    return true;
}

void Follow(ModelProperty<bool>& shown, bool value) {
    // Listeners hear only of real changes, though this runs with each update.
    if (shown.Value() != value) {
        shown.SetValue(value);
    }
}

} // namespace

void MOBAQteTurretGameModel::Reset(float releaseDegree) {
    const auto& params = GameDataManager::MOBAGameSetting().qteturretparams();
    const auto number = [&params](int index) { return ExtendMethods::ToFloat(params.Get(index)); };
    MOBAQteModel::Reset();
    towerTurnColorTimeDelay = number(0) + number(1) * releaseDegree;
    playerAttackPowerPercent = number(2) - number(3) * releaseDegree;
    playerAttackDelay = number(4);
    towerAttackDelay = number(5);
    enemyAttackPowerPercent = number(6) - number(7) * releaseDegree;
    maxCountdown = number(8);
    playerHP = ExtendMethods::ToInt(params.Get(9));
    towerEnemyHP = ExtendMethods::ToInt(params.Get(10));

    playerHPPercent100 = enemyHPPercent100 = ModelProperty(100.0F);
    countDown = ModelProperty(maxCountdown);
    isTowerSafeBlue = isPlayerInTowerRange = enemyIsAttacking = playerAttacking = ModelProperty(false);
    // With the colour timer at zero, the first update already turns the circle blue.
    towerTurnColorTimer = towerAttackTimer = playerAttackCDTimer = 0;
}

void MOBAQteTurretGameModel::Update(float deltaTime) {
    countDown.SetValue(std::max(countDown.Value() - deltaTime, 0.0F));
    // Time is checked before any shot, so a last hit that would fall into this update comes too
    // late.
    if (countDown.Value() == 0) {
        onTimeOut();
        Finish(false, kSeeTheEnd);
        return;
    }
    if (IsDue(towerTurnColorTimer, towerTurnColorTimeDelay, deltaTime)) {
        // Each new colour gives the tower its full delay again, so it doesn't fire the moment the
        // circle turns red.
        towerAttackTimer = towerAttackDelay;
        isTowerSafeBlue.SetValue(!isTowerSafeBlue.Value());
    }
    const bool isInRange = isPlayerInTowerRange.Value();
    const bool isUnderFire = isInRange && !isTowerSafeBlue.Value();
    // The timer runs only under fire: out of range it stands still and isn't set back.
    if (isUnderFire && IsDue(towerAttackTimer, towerAttackDelay, deltaTime)) {
        playerHPPercent100.SetValue(playerHPPercent100.Value() - enemyAttackPowerPercent);
    }
    // Read after the tower's shot, so a gunner who falls in this update can't fire any more and
    // the game is lost. Health may drop below zero, hence the comparisons with zero as a limit.
    const bool isAlive = playerHPPercent100.Value() > 0;
    if (isAlive && isInRange && IsDue(playerAttackCDTimer, playerAttackDelay, deltaTime)) {
        enemyHPPercent100.SetValue(enemyHPPercent100.Value() - playerAttackPowerPercent);
    }
    const bool isOver = !isAlive || enemyHPPercent100.Value() <= 0;
    Follow(enemyIsAttacking, isUnderFire && !isOver);
    Follow(playerAttacking, isInRange && !isOver);
    if (isOver) {
        Finish(isAlive, kSeeTheEnd);
    }
}

void MOBAQteTurretGameModel::ToggleRange() {
    if (isGameRunning) {
        // He waits the full delay after stepping in, so hopping in and out quickly wins no extra
        // shots.
        playerAttackCDTimer = playerAttackDelay;
        isPlayerInTowerRange.SetValue(!isPlayerInTowerRange.Value());
    }
}

} // namespace cafe

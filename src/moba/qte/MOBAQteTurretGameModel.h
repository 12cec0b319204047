#pragma once

#include "moba/qte/MOBAQteModel.h"

namespace cafe {

// The player's gunner has to shoot down a tower before time is up. He shoots while he is in its range, and there it
// hits him whenever it is red.
class MOBAQteTurretGameModel final : public MOBAQteModel {
public:
    void Reset(float releaseDegree);
    void Update(float deltaTime);
    void ToggleRange(); // the tap: in or out

    ModelProperty<float> playerHPPercent100, enemyHPPercent100;
    ModelProperty<float> countDown; // seconds left
    ModelProperty<bool> isTowerSafeBlue;
    ModelProperty<bool> isPlayerInTowerRange;
    ModelProperty<bool> enemyIsAttacking, playerAttacking;
    Callback<> onTimeOut;

    float maxCountdown = 0;
    int playerHP = 0, towerEnemyHP = 0; // as the bars count them
    float playerAttackPowerPercent = 0;

private:
    float enemyAttackPowerPercent = 0;
    float towerTurnColorTimeDelay = 0, towerTurnColorTimer = 0;
    float towerAttackDelay = 0, towerAttackTimer = 0;
    float playerAttackDelay = 0, playerAttackCDTimer = 0;
};

} // namespace cafe

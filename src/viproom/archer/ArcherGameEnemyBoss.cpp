/*
 * Adds a health bar to the enemy, redrawn whenever the model's currentBossHP changes.
 */
#include "viproom/archer/ArcherGameEnemyBoss.h"

#include "engine/templates/ComponentType.h"
#include "viproom/archer/ArcherGameController.h"

namespace cafe {

COMPONENT(ArcherGameEnemyBoss);

void ArcherGameEnemyBoss::Created() {
    ArcherGameEnemy::Created();
    ArcherGameController::Instance().GetModel().currentBossHP.onValueChanged.Add(this, &ArcherGameEnemyBoss::ShowHP);
    // The model was filled before the boss appeared, so the first state is drawn by hand: 3 of 3,
    // a full bar.
    ShowHP();
}

void ArcherGameEnemyBoss::ShowHP() {
    const ArcherGameModel& model = ArcherGameController::Instance().GetModel();
    m_HPFillProgress->SetAmount(static_cast<float>(model.currentBossHP.Value()) / static_cast<float>(model.maxBossHP));
}

} // namespace cafe

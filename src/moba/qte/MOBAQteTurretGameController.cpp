/*
 * Connects the turret model with its view. The button toggles whether the gunner stands in range,
 * and the model's values are shown at once and again with each change. When time runs out, the
 * view plays the ending first and the model's health follows.
 */
#include "moba/qte/MOBAQteTurretGameController.h"

namespace cafe {

void MOBAQteTurretGameController::Init(const MOBAQTEInitArgs& args) {
    using View = MOBAHandle_TurretGame;
    view_->Init(args, Format("{:.0f}", model.playerAttackPowerPercent), {this, [this] { model.ToggleRange(); }});

    Follow(model.playerHPPercent100, [this](View& view, float percent) {
        const auto most = static_cast<float>(model.playerHP);
        // The bar wants points, not percent: 40 percent of 500 gives 200.
        view.PlayerBar().SetAmount(percent * most * 0.01F, most);
        if (percent <= 0) {
            view.PlayGunnerDead();
        }
    });
    Follow(model.enemyHPPercent100, [this](View& view, float percent) {
        const auto most = static_cast<float>(model.towerEnemyHP);
        view.EnemyBar().SetAmount(percent * most * 0.01F, most);
        view.SetGunnerAttack(percent);
    });
    Follow(model.countDown, [this](View& view, float left) { view.SetCountdown(left, model.maxCountdown); });
    Follow(model.isTowerSafeBlue, &View::TurnTowerSafeState);
    Follow(model.isPlayerInTowerRange, &View::TurnPlayerInRange);
    Follow(model.enemyIsAttacking, &View::TurnTowerAttackEffect);
    Follow(model.playerAttacking, [](View& view, bool isAttacking) {
        // One value drives both the gunner and the look of the button, so they can't disagree.
        view.TurnGunnerAttackState(isAttacking);
        view.TurnButtonState(isAttacking);
    });
    model.onTimeOut = {this, &MOBAQteTurretGameController::PlayTimeOut};
}

// Runs just before the model finishes as lost. The health drops 0.6 seconds later, still within
// the one second that the model asks for before the result; its update loop has ended by then, so
// the zero changes only what is shown.
void MOBAQteTurretGameController::PlayTimeOut() {
    constexpr float kUntilHeIsHit = 0.6F;
    view_->PlayMarksmanSkill();
    engine::Hold(view_.Get(), kUntilHeIsHit).OnDone(this, [this] { model.playerHPPercent100.SetValue(0); });
}

} // namespace cafe

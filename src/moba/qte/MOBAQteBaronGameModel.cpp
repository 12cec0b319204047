/*
 * Runs the baron's health down and settles the one smite. A tap only marks the smite as pending;
 * the next update takes its damage off, tells the listener and then publishes the health. The game
 * ends at zero, won only if the smite took the last of it.
 */
#include "moba/qte/MOBAQteBaronGameModel.h"

#include "config/tables/NewMOBAGameSettings.h"
#include "core/ExtendMethods.h"
#include "startup/GameDataManager.h"

namespace cafe {

void MOBAQteBaronGameModel::Reset(float releaseDegree) {
    const auto& params = GameDataManager::MOBAGameSetting().qtebaronparams();
    MOBAQteModel::Reset();
    hpPercent = ModelProperty(100.0F);
    disciplinaryKillPercent =
        ExtendMethods::ToFloat(params.Get(0)) + ExtendMethods::ToFloat(params.Get(1)) * releaseDegree;
    handleState = QTEResult::NoHandle;
}

void MOBAQteBaronGameModel::Update(float deltaTime) {
    constexpr float kSeeWhoHasHim = 1;
    // Below the mark the loss rises from 30 to 150 percent a second, so a mark of 15 leaves a
    // tenth of a second to tap.
    const float hurry = hpPercent.Value() < disciplinaryKillPercent ? speedAtLastMul : 1;
    float left = hpPercent.Value() - deltaTime * speedMul * hurry;
    if (handleState == QTEResult::Handing) {
        // With 12 left and a smite of 15 this gives -3, a kill; with 20 left it gives 5, and he
        // lives on.
        left -= disciplinaryKillPercent;
        handleState = left > 0 ? QTEResult::NotKill : QTEResult::KillTarget;
        onSmite(left <= 0);
    }
    hpPercent.SetValue(std::max(left, 0.0F));
    if (left <= 0) {
        Finish(handleState == QTEResult::KillTarget, kSeeWhoHasHim);
    }
}

void MOBAQteBaronGameModel::Smite() {
    if (isGameRunning && handleState == QTEResult::NoHandle) {
        handleState = QTEResult::Handing;
    }
}

} // namespace cafe

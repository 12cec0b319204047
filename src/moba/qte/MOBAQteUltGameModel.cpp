/*
 * Runs the arrow game in three stages that follow each other in Update: the wait, the flight to
 * the scout and the flight behind him. Between the last two it is decided once whether he is
 * golden.
 */
#include "moba/qte/MOBAQteUltGameModel.h"

#include "config/tables/NewMOBAGameSettings.h"
#include "core/ExtendMethods.h"
#include "startup/GameDataManager.h"

#include <cmath>

namespace cafe {

void MOBAQteUltGameModel::Reset(float releaseDegree) {
    constexpr float kReadySeconds = 2;
    const auto& params = GameDataManager::MOBAGameSetting().qteultparams();
    MOBAQteModel::Reset();
    readyTime = ModelProperty(kReadySeconds);
    arrowAmount = ModelProperty(0.0F);
    arrowThroughAmount = ModelProperty(0.0F);
    const float fullSpeed = ExtendMethods::ToFloat(params.Get(0));
    // With a full speed of 1, a second parameter of 0.4 and a degree of 0.5 the speed is 0.8, and
    // the percentage 80.
    arrowSpeedMul = fullSpeed - ExtendMethods::ToFloat(params.Get(1)) * releaseDegree;
    arrowSpeedPercent = 100 * arrowSpeedMul / fullSpeed;
    goldStateTimer = 0;
    hasClicked = hasCheckHitData = false;
}

void MOBAQteUltGameModel::Update(float deltaTime) {
    // Stands before the early returns, so gold runs out in every stage.
    goldStateTimer = std::max(goldStateTimer - deltaTime, 0.0F);
    if (readyTime.Value() > 0) {
        readyTime.SetValue(readyTime.Value() - deltaTime);
        return;
    }
    if (arrowAmount.Value() <= 1) {
        arrowAmount.SetValue(arrowAmount.Value() + std::abs(arrowSpeedMul * deltaTime));
        return;
    }
    if (!std::exchange(hasCheckHitData, true)) {
        constexpr float kSeeItHit = 2;
        onArrival(!IsGold());
        if (!IsGold()) {
            Finish(false, kSeeItHit);
            return;
        }
    }
    // Divided by 2, a speed of 0.5 adds 0.25 a second here.
    arrowThroughAmount.SetValue(arrowThroughAmount.Value() + std::abs(arrowSpeedMul * deltaTime) / throughAmountMul);
    if (arrowThroughAmount.Value() >= 1) {
        Finish(true, 0);
    }
}

bool MOBAQteUltGameModel::TurnGold() {
    if (!isGameRunning || std::exchange(hasClicked, true)) {
        return false;
    }
    goldStateTimer = goldTimeCountdown;
    return true;
}

} // namespace cafe

#pragma once

#include "moba/qte/MOBAQteModel.h"

namespace cafe {

// An arrow flies at the player's scout. One tap makes him golden for a moment, and golden he is safe.
class MOBAQteUltGameModel final : public MOBAQteModel {
public:
    static constexpr float goldTimeCountdown = 0.5F;
    static constexpr float throughAmountMul = 2; // how much slower and further the arrow flies behind him

    void Reset(float releaseDegree);
    void Update(float deltaTime);
    bool TurnGold(); // the one tap; false: it doesn't count
    bool IsGold() const { return goldStateTimer > 0; }

    ModelProperty<float> readyTime;          // until the arrow is shot
    ModelProperty<float> arrowAmount;        // of its way to the scout; above 1 it has arrived
    ModelProperty<float> arrowThroughAmount; // of its way behind him
    Callback<bool> onArrival;                // is told whether it hits
    float arrowSpeedPercent = 100;           // less for a strong team

private:
    float arrowSpeedMul = 0;
    float goldStateTimer = 0;
    bool hasClicked = false;
    bool hasCheckHitData = false;
};

} // namespace cafe

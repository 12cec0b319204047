#pragma once

#include "moba/qte/MOBAQteModel.h"

namespace cafe {

// Both teams fight the baron, and who strikes last gets him. The player has one smite: too early, and the baron lives;
// too late, and he is the enemy's.
class MOBAQteBaronGameModel final : public MOBAQteModel {
public:
    enum class QTEResult { NoHandle, Handing, KillTarget, NotKill };

    void Reset(float releaseDegree);
    void Update(float deltaTime);
    void Smite(); // the tap; it strikes with the next update

    ModelProperty<float> hpPercent;
    float disciplinaryKillPercent = 0; // what the smite takes
    QTEResult handleState = QTEResult::NoHandle;
    Callback<bool> onSmite; // is told whether it kills him

private:
    static constexpr float speedMul = 30;      // percent a second
    static constexpr float speedAtLastMul = 5; // faster, once a smite would kill him
};

} // namespace cafe

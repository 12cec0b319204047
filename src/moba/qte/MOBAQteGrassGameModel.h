#pragma once

#include "moba/qte/MOBAQteModel.h"

#include <array>

namespace cafe {

// An enemy hides in one of five bushes. Now and then one shakes; the player has one tap, while it does.
class MOBAQteGrassGameModel final : public MOBAQteModel {
public:
    static constexpr int GRASSCOUNT = 5;

    struct Grass {
        int index = 0;
        ModelProperty<bool> isShaking;
        float shakingTimeRemain = 0;
    };

    void Reset(float releaseDegree);
    void Update(float deltaTime);
    // The one tap. Answers where the enemy was; null: the tap doesn't count.
    const Grass* Choose(const Grass& chosen);

    std::array<Grass, GRASSCOUNT> grassList;
    Grass* shakingGrass = nullptr;
    ModelProperty<float> countDown; // seconds left
    float countDownMax = 0;

private:
    void StartShaking();
    void StopShaking();

    float hopeShakingTime = 0;
    float grassShakingDelay = 0, grassShakingDelayTimer = 0; // between two of them
    int handleTimes = 0;                                     // taps left
};

} // namespace cafe

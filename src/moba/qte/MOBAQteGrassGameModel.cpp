/*
 * Plays the hiding game: bushs shake one at a time with a pause between them, until the countdown
 * ends or the one tap is spent. Update moves between pause, start and shaking, led by the delay
 * timer and the pointer to the shaking bush. Choose judges the tap by that same pointer.
 */
#include "moba/qte/MOBAQteGrassGameModel.h"

#include "config/tables/NewMOBAGameSettings.h"
#include "core/ExtendMethods.h"
#include "engine/base/Random.h"
#include "startup/GameDataManager.h"

namespace cafe {

namespace {

constexpr float kSeeWhereHeWas = 1;

} // namespace

void MOBAQteGrassGameModel::Reset(float releaseDegree) {
    const auto& params = GameDataManager::MOBAGameSetting().qtegrassparams();
    MOBAQteModel::Reset();
    countDownMax = ExtendMethods::ToFloat(params.Get(0));
    countDown = ModelProperty(countDownMax);
    hopeShakingTime = ExtendMethods::ToFloat(params.Get(1)) + ExtendMethods::ToFloat(params.Get(2)) * releaseDegree;
    grassShakingDelay = ExtendMethods::ToFloat(params.Get(3));
    // No pause at first: the very first update starts a bush shaking.
    grassShakingDelayTimer = 0;
    handleTimes = 1;
    shakingGrass = nullptr;
    for (int i = 0; i < GRASSCOUNT; ++i) {
        // Puts new properties in place of the old ones, so whoever listens has to be added after
        // the reset.
        grassList[static_cast<std::size_t>(i)] = {i, ModelProperty(false), 0};
    }
}

void MOBAQteGrassGameModel::Update(float deltaTime) {
    countDown.SetValue(std::max(countDown.Value() - deltaTime, 0.0F));
    // The exact comparison works because the line above clamps at zero.
    if (countDown.Value() == 0) {
        Finish(false, kSeeWhereHeWas);
        return;
    }
    if (grassShakingDelayTimer > 0) {
        grassShakingDelayTimer -= deltaTime;
        return;
    }
    if (shakingGrass == nullptr) {
        StartShaking();
        // The shaking time starts to run with the next update, so the bush gets its full time.
        return;
    }
    shakingGrass->shakingTimeRemain -= deltaTime;
    if (shakingGrass->shakingTimeRemain <= 0) {
        StopShaking();
    }
}

void MOBAQteGrassGameModel::StartShaking() {
    shakingGrass = &grassList[static_cast<std::size_t>(engine::Random::Get().Int(0, GRASSCOUNT))];
    shakingGrass->shakingTimeRemain = hopeShakingTime;
    shakingGrass->isShaking.SetValue(true);
}

void MOBAQteGrassGameModel::StopShaking() {
    // The pointer is cleared before the listeners hear of it, and from then on a tap finds no
    // shaking bush.
    std::exchange(shakingGrass, nullptr)->isShaking.SetValue(false);
    grassShakingDelayTimer = grassShakingDelay;
}

const MOBAQteGrassGameModel::Grass* MOBAQteGrassGameModel::Choose(const Grass& chosen) {
    // A tap before the start, after the end or beyond the one allowed changes nothing.
    if (!isGameRunning || handleTimes <= 0) {
        return nullptr;
    }
    --handleTimes;
    const Grass* enemy = shakingGrass;
    // No bush shakes, so the tap must lose: the enemy is put into another one. From bush 3, a way
    // of 4 leads to 7 % 5 = 2; a way of 1 to 4 can't lead back to 3.
    if (enemy == nullptr) {
        const int way = engine::Random::Get().Int(1, GRASSCOUNT); // to one of the other four
        enemy = &grassList[static_cast<std::size_t>((chosen.index + way) % GRASSCOUNT)];
    }
    // Compares addresses, so the chosen bush has to be the one in grassList and not a copy.
    Finish(enemy == &chosen, kSeeWhereHeWas);
    return enemy;
}

} // namespace cafe

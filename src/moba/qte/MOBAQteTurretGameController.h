/*
 * Names the types that make up the turret game and the rune it counts for, and adds the ending for
 * when time runs out to what the base class runs.
 */
#pragma once

#include "core/kinds/MOBARuneEnum.h"
#include "moba/qte/MOBAHandle_TurretGame.h"
#include "moba/qte/MOBAQteController.h"
#include "moba/qte/MOBAQteTurretGameModel.h"

namespace cafe {

class MOBAQteTurretGameController final
    : public MOBAQteController<MOBAQteTurretGameController, MOBAQteTurretGameModel, MOBAHandle_TurretGame> {
public:
    MOBARuneEnum RuneTyoe() const override { return MOBARuneEnum::support; }

private:
    // Lets the singleton base reach the private constructor.
    friend class Singleton<MOBAQteTurretGameController>;
    MOBAQteTurretGameController() = default;

    void Init(const MOBAQTEInitArgs& args) override;
    void PlayTimeOut();
};

} // namespace cafe

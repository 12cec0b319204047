/*
 * Names the types that make up the grass game and the rune it counts for, and adds the handling of
 * a tapped bush to what the base class runs.
 */
#pragma once

#include "core/kinds/MOBARuneEnum.h"
#include "moba/qte/MOBAHandle_GrassGame.h"
#include "moba/qte/MOBAQteController.h"
#include "moba/qte/MOBAQteGrassGameModel.h"

namespace cafe {

class MOBAQteGrassGameController final
    : public MOBAQteController<MOBAQteGrassGameController, MOBAQteGrassGameModel, MOBAHandle_GrassGame> {
public:
    MOBARuneEnum RuneTyoe() const override { return MOBARuneEnum::consciousness; }

private:
    // Lets the singleton base reach the private constructor.
    friend class Singleton<MOBAQteGrassGameController>;
    MOBAQteGrassGameController() = default;

    void Init(const MOBAQTEInitArgs& args) override;
    void MOnClickGrass(const MOBAQteGrassGameModel::Grass& chosen);
};

} // namespace cafe

/*
 * Names the types that make up the baron game and the rune it counts for; the base class runs it,
 * and only the wiring is its own.
 */
#pragma once

#include "core/kinds/MOBARuneEnum.h"
#include "moba/qte/MOBAHanlde_BaronGame.h"
#include "moba/qte/MOBAQteBaronGameModel.h"
#include "moba/qte/MOBAQteController.h"

namespace cafe {

class MOBAQteBaronGameController final
    : public MOBAQteController<MOBAQteBaronGameController, MOBAQteBaronGameModel, MOBAHanlde_BaronGame> {
public:
    MOBARuneEnum RuneTyoe() const override { return MOBARuneEnum::coordination; }

private:
    // Lets the singleton base reach the private constructor.
    friend class Singleton<MOBAQteBaronGameController>;
    MOBAQteBaronGameController() = default;

    void Init(const MOBAQTEInitArgs& args) override;
};

} // namespace cafe

/*
 * Joins the arrow game's model and view under one rune type.
 */
#pragma once

#include "core/kinds/MOBARuneEnum.h"
#include "moba/qte/MOBAHandle_UltGame.h"
#include "moba/qte/MOBAQteController.h"
#include "moba/qte/MOBAQteUltGameModel.h"

namespace cafe {

class MOBAQteUltGameController final
    : public MOBAQteController<MOBAQteUltGameController, MOBAQteUltGameModel, MOBAHandle_UltGame> {
public:
    MOBARuneEnum RuneTyoe() const override { return MOBARuneEnum::operation; }

private:
    // Lets the singleton template reach the private constructor, which keeps other code from
    // making a second controller.
    friend class Singleton<MOBAQteUltGameController>;
    MOBAQteUltGameController() = default;

    void Init(const MOBAQTEInitArgs& args) override;
    void MOnClick();
};

} // namespace cafe

/*
 * Wires the arrow game's model to its view: changed values move the arrow and the tip, the arrival
 * tells the view whether it hits, and a tap goes back to the model.
 */
#include "moba/qte/MOBAQteUltGameController.h"

#include "engine/base/Random.h"

namespace cafe {

void MOBAQteUltGameController::Init(const MOBAQTEInitArgs& args) {
    const auto angle = static_cast<float>(engine::Random::Get().Int(0, 360));
    view_->Init(args, model.arrowSpeedPercent, angle, {this, &MOBAQteUltGameController::MOnClick});
    Follow(model.readyTime,
           [this](MOBAHandle_UltGame& view, float left) { view.PlayTip(model.isGameRunning && left > 0); });
    Follow(model.arrowAmount, &MOBAHandle_UltGame::SetArrowPos);
    model.arrowThroughAmount.onValueChanged.Add(view_.Get(), [this] {
        view_->SetArrowThoughtPos(model.arrowThroughAmount.Value(), MOBAQteUltGameModel::throughAmountMul);
    });
    model.onArrival = {view_.Get(), &MOBAHandle_UltGame::SetScoutHitUpdate};
}

void MOBAQteUltGameController::MOnClick() {
    // The model accepts one tap per game, so later taps leave the view as it is.
    if (model.TurnGold()) {
        view_->SetScoutGold(MOBAQteUltGameModel::goldTimeCountdown);
    }
}

} // namespace cafe

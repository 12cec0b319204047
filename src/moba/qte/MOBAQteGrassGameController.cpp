/*
 * Connects the grass model with its view: countdown and shaking go out to the view, and a tap
 * comes back to be judged by the model.
 */
#include "moba/qte/MOBAQteGrassGameController.h"

namespace cafe {

void MOBAQteGrassGameController::Init(const MOBAQTEInitArgs& args) {
    view_->Init(args, model, {this, &MOBAQteGrassGameController::MOnClickGrass});
    Follow(model.countDown, [this](MOBAHandle_GrassGame& view, float left) {
        // Whole seconds, with the fraction cut off.
        view.SetTime(static_cast<int>(left), static_cast<int>(model.countDownMax));
    });
    for (MOBAQteGrassGameModel::Grass& grass : model.grassList) {
        Follow(grass.isShaking, &MOBAHandle_GrassGame::PlayShakingSound);
    }
}

void MOBAQteGrassGameController::MOnClickGrass(const MOBAQteGrassGameModel::Grass& chosen) {
    // Null means that the tap didn't count. Otherwise Choose has already finished the game, and
    // what is left is to show where the enemy was.
    if (const MOBAQteGrassGameModel::Grass* const enemy = model.Choose(chosen)) {
        view_->ShowEnemy(chosen, *enemy);
    }
}

} // namespace cafe

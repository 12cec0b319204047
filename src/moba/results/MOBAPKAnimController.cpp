/*
 * Creates the contest view and destroys it. The model is read once, on opening, so it has to be
 * filled before.
 */
#include "moba/results/MOBAPKAnimController.h"

#include "moba/match/MOBAFactory.h"

namespace cafe {

void MOBAPKAnimController::OpenView(engine::Node* parent) {
    View = MOBAFactory::CreateGameObject<MOBAPKAnimView>("MOBAPKAnimView", parent);
    View->InitModel(model.currentType, model.player, model.enemy);
}

void MOBAPKAnimController::CloseView() {
    if (View) {
        View->GetNode().Destroy();
        // Lets a second CloseView do nothing.
        View = nullptr;
    }
}

} // namespace cafe

/*
 * Connects the baron model with its view: taps go to the model, health and the smite's outcome
 * come back.
 */
#include "moba/qte/MOBAQteBaronGameController.h"

namespace cafe {

void MOBAQteBaronGameController::Init(const MOBAQTEInitArgs& args) {
    view_->Init(args, model.disciplinaryKillPercent, {this, [this] { model.Smite(); }});
    Follow(model.hpPercent, [this](MOBAHanlde_BaronGame& view, float percent) {
        view.SetHPAmount(percent);
        // The model settles the smite before it publishes the health, so a killing smite is
        // already known here and the enemy gets no buff.
        if (percent <= 0 && model.handleState != MOBAQteBaronGameModel::QTEResult::KillTarget) {
            view.PlayEnemyBuff();
        }
    });
    model.onSmite = {view_.Get(), [view = view_.Get()](bool isKill) {
                         view->SetDisciplinaryStart();
                         view->SetDisciplinaryHit(isKill);
                     }};
}

} // namespace cafe
